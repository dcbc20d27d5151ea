export {}; // only browsers need changes here
