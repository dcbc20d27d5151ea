import { observable, reaction } from 'mobx';
import { beforeEach, expect, test } from 'vitest';
import { createStores } from '../../core/registry';
import { RenderStore } from './RenderStore';

const quiet = {
  isSocketConnect: true,
  receiveOnlineClubMsgFlag: true,
  receiveOnlinePrivateMsgFlag: true,
  receiveOnlinePartyMsgFlag: true,
};
let store: RenderStore;

function on(current: string | undefined, state: Partial<typeof quiet>, isModalVisible = false): RenderStore {
  Object.assign(createStores(), {
    appStore: { ...quiet, ...state, route: current && { current } },
    videoCallStore: observable({ isModalVisible }),
  });
  store = new RenderStore();
  return store;
}

beforeEach(() => void on('Home', {}));

test.each([
  [undefined, { isSocketConnect: false, receiveOnlineClubMsgFlag: false }, [false, false]],
  ['Home', { isSocketConnect: false, receiveOnlinePartyMsgFlag: false }, [false, false]],
  ['Messages', { isSocketConnect: false }, [true, false]],
  ['Messages', { receiveOnlinePartyMsgFlag: false }, [false, true]],
  ['Messages', { receiveOnlineClubMsgFlag: false }, [false, false]],
  ['Club', { receiveOnlineClubMsgFlag: false }, [false, true]],
  ['Club', { receiveOnlinePrivateMsgFlag: false }, [false, false]],
])('on %s with %o, "connecting" and "getting" show: %o', (page, state, expected) => {
  const { isShowConnecting, isShowGetting } = on(page, state);
  expect([isShowConnecting, isShowGetting]).toEqual(expected);
});

test('requesting the same tab again causes a reaction; setting the same recording state does not', () => {
  const heard: unknown[] = [];
  reaction(
    () => store.chatTabsInitEvent,
    (event) => heard.push(event?.index),
  );
  reaction(
    () => store.chatRecordAudioType,
    (state) => heard.push(`audio ${state}`),
  );
  store.setChatIndex(0);
  store.setChatIndex(0);
  store.setChatRecordAudioType(1);
  store.setChatRecordAudioType(1);
  expect(heard).toEqual([0, 0, 'audio 1']);
});

test('a loading box that is already there keeps its text', () => {
  store.showLoading('Sending');
  store.showLoading('Loading');
  expect(store.loading).toEqual({ isShow: true, content: 'Sending' });
});

test('videos stay paused as long as the call window is open', () => {
  on('Home', {}, true).setPauseVideo(false);
  expect(store.pauseVideoByForce).toBe(true);
});
