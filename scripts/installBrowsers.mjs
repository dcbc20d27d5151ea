// Installs the browsers for `tests/journeys` while other steps of `npm test` run. Those tests would install
// them, too, but nothing else could use the processor meanwhile.
import { installBrowser } from './install.mjs';

installBrowser('chromium');
installBrowser('firefox');
