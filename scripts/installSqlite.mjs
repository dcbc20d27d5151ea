// Installs SQLite for the tests while other steps of `npm test` run.
import { installSqlite } from './install.mjs';

installSqlite();
