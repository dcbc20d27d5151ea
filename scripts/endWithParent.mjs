// Loaded into what npm start starts: it and all that it started end with npm start, even if that was killed outright.
process.on('disconnect', () => process.kill(-process.pid));
