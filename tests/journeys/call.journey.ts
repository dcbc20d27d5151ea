import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey, words } from './browser';
import { canPress, placeOf, press, pressAt, twice } from './hand';

const j = journey();
const [leo, yueran] = ['10001', '10002'];
const {
  answer,
  callCancel,
  hangUp,
  invitesYouToVideoCall,
  purchase,
  realTimeVideo,
  sendGift,
  turnOffCamera,
  turnOnCamera,
  userHungUpTip,
} = words.en;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Leo calls a friend who has just written to him, and her phone rings. */
async function ring(): Promise<{ caller: Page; friend: Page }> {
  j.service.control.message(yueran, { to: leo, text: 'Call me!' });
  const friend = await j.signIn(yueran);
  const caller = await j.signIn(leo);
  await press(caller.getByRole('tab', { name: /^Messages/ }));
  await press(caller, /^林悦然, /);
  await press(caller, words.en.chatMore);
  await press(caller, realTimeVideo);
  await friend.getByText(invitesYouToVideoCall).waitFor();
  return { caller, friend };
}

test('the caller closes the tab while it rings', async () => {
  const { caller, friend } = await ring();
  await caller.close({ runBeforeUnload: true });
  await friend.getByText(invitesYouToVideoCall).waitFor({ state: 'detached', timeout: 10_000 });
  await button(friend, callCancel).waitFor({ state: 'detached' });
});

test('a camera that is off is closed, and opens again', async () => {
  const { caller, friend } = await ring();
  await friend.evaluate(() => {
    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    const tracks: MediaStreamTrack[] = [];
    mediaDevices.getUserMedia = async (wanted) => {
      const media = await open(wanted);
      tracks.push(...media.getVideoTracks());
      return media;
    };
    Object.assign(window, { lights: () => tracks.filter((track) => track.readyState === 'live').length });
  });
  const lights = () => friend.evaluate('lights()');
  const pictures = (count: number) => expect.poll(() => caller.locator('video').count()).toBe(count);

  await press(friend, answer);
  await pictures(1);
  expect(await lights()).toBe(1);
  await press(friend, turnOffCamera);
  await pictures(0);
  await expect.poll(lights).toBe(0);
  await press(friend, turnOnCamera);
  await pictures(1);
  await expect.poll(lights).toBe(1);
  await press(friend, hangUp);
  await expect.poll(lights).toBe(0);
});

test('the caller closes the tab while they talk, and the other is about to pay', async () => {
  const { caller, friend } = await ring();
  await press(friend, answer);
  await caller.getByText(/^00:0[2-9]$/).waitFor();
  await friend.locator('video').first().waitFor({ state: 'attached' });

  // Whatever lies above the call hides neither how to end it nor why it ended.
  await press(friend, sendGift);
  await press(friend, purchase.trim());
  await canPress(button(friend, hangUp).last());
  await caller.close({ runBeforeUnload: true });
  const why = friend.getByRole('alert').filter({ hasText: userHungUpTip });
  await why.waitFor({ timeout: 10_000 }); // said by the other phone: a lost line takes longer to find out
});

test('two quick taps that make the call small leave the chat below open', async () => {
  const { caller, friend } = await ring();
  await press(friend, answer);
  const smaller = await placeOf(button(caller, words.en.smallerCallWindow));
  await twice(caller, () => pressAt(caller, smaller), 120);
  await button(caller, words.en.backToCall).waitFor();
  await canPress(caller.getByRole('textbox', { name: 'Message', exact: true }));
});
