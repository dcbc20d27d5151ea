import './src/app/prefetch'; // first: sends requests whose responses arrive while the rest of the app loads
import './src/platform/styles';
import { registerRootComponent } from 'expo';
import { AppRoot } from './src/app/root/AppRoot';
import { startUp } from './src/app/root/startUp';
import { installScreen } from './src/app/ui';
import { keepTextSize } from './src/platform/textSize';
import './src/app/boot';

keepTextSize();
installScreen();
startUp(); // before the first render, so that its requests run meanwhile
registerRootComponent(AppRoot);
