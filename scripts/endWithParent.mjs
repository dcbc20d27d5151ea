// `npm start` preloads this into each process that it starts. When `npm start` ends, even by SIGKILL, the
// process disconnects from it and ends its whole process group.
process.on('disconnect', () => process.kill(-process.pid));
