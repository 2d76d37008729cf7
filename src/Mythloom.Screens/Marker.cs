namespace Mythloom.Screens;

static class Marker;
