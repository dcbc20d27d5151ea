import { registerRootComponent } from 'expo';
import { AppRoot } from './src/app/root/AppRoot';
import { installScreen } from './src/app/ui';
import { keepTextSize } from './src/platform/textSize';
import './src/app/boot';

keepTextSize();
installScreen();
registerRootComponent(AppRoot);
