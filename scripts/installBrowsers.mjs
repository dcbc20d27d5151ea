// Installs the browsers for the journeys while other steps of `npm test` run. The journeys would install them,
// too, but nothing else could use the processor meanwhile.
import { installBrowser } from './install.mjs';

installBrowser('chromium');
installBrowser('firefox');
