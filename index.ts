import './src/app/ahead'; // first of all: the answers come while the rest begins
import './src/platform/styles';
import { registerRootComponent } from 'expo';
import { AppRoot } from './src/app/root/AppRoot';
import { startUp } from './src/app/root/startUp';
import { installScreen } from './src/app/ui';
import { keepTextSize } from './src/platform/textSize';
import './src/app/boot';

keepTextSize();
installScreen();
startUp(); // what it asks the service for comes while the first page is being drawn
registerRootComponent(AppRoot);
