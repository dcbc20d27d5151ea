import { registerRootComponent } from 'expo';
import { AppRoot } from './src/app/root/AppRoot';
import { installScreen } from './src/app/ui';
import './src/app/boot';

installScreen();
registerRootComponent(AppRoot);
