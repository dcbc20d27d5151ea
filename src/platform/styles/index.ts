export {}; // only browsers need changes to React Native's styles
