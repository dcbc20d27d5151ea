export {}; // phones read styles as they are
