/** Shows the gallery or another tool for developers in a browser, with stubs in place of the app's stores. */
import '../../../src/platform/styles';
import { observable } from 'mobx';
import { type ComponentType, lazy, Suspense } from 'react';
import { AppRegistry, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { OverlayHost } from '../../../src/components/overlay/OverlayHost';
import { overlayUi } from '../../../src/components/overlay/overlayUi';
import { createStores } from '../../../src/core/registry';
import { installUi, type Ui } from '../../../src/core/ui';
import { en } from '../../../src/i18n/en';
import Gallery from '../../../src/screens/debug/Gallery';
import tools from '../../../src/screens/debug/routes';
import { RenderStore } from '../../../src/stores/render/RenderStore';
import Arriving from './Arriving';
import Asking from './Asking';
import Fading from './Fading';

const complete = ({ id, avatar }: { id: string; avatar?: string }) => Boolean(id && avatar);

const userStore = observable(
  {
    userBaseChange: undefined,
    syncGetUser: () => undefined,
    checkUserBase: complete,
    checkUserIdAndAvatar: complete,
  },
  {},
  { deep: false },
);
// The test calls this to put a member into the store, as if the app had loaded the member's record.
Object.assign(globalThis, {
  setLoadedMember: (user: object) => Object.assign(userStore, { userBaseChange: user }),
});
/** Tells the test the names of all tools for developers. */
Object.assign(globalThis, { tools: Object.keys(tools) });

Object.assign(createStores(), {
  appStore: observable({ lang: 'en', translation: en }, {}, { deep: false }),
  selfStore: { userInfo: { id: '1' }, isTourist: () => true },
  userStore,
  renderStore: new RenderStore(),
  videoCallStore: { isModalVisible: false },
});
installUi(overlayUi as Ui);

const section = decodeURIComponent(location.hash.slice(1));
const ofTests: Record<string, ComponentType<{ route: object }>> = { Arriving, Asking, Fading };
/** A component of the tests, a tool for developers, or the gallery with one section. */
const Page =
  ofTests[section] ??
  (section in tools ? lazy(tools[section as 'DebugScreen'].load as () => never) : Gallery);
AppRegistry.registerComponent('kit', () => () => (
  <SafeAreaProvider>
    <OverlayHost>
      <Suspense>
        <Page route={{ params: { section } }} />
        <View testID="drawn" />
      </Suspense>
    </OverlayHost>
  </SafeAreaProvider>
));
AppRegistry.runApplication('kit', { rootTag: document.getElementById('root') as unknown as number });
