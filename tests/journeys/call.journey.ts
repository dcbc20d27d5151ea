import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { inFirefox, journey, openChat, words } from './browser';
import { canPress, doubleTap, placeOf, press, pressAt, see } from './hand';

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

/**
 * Leaves the app's page during a call. Firefox closes the page's socket before the page can end the call:
 * there, the page is reloaded, and the new page ends the call.
 */
const leave = (page: Page) => (inFirefox ? page.reload() : page.close({ runBeforeUnload: true }));

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Leo calls a friend, and her phone rings. */
async function ring(): Promise<{ caller: Page; friend: Page }> {
  j.service.control.message(yueran, { to: leo, text: 'Call me!' });
  const friend = await j.signIn(yueran);
  const caller = await j.signIn(leo);
  await openChat(caller, /, Call me!$/);
  await press(caller, words.en.chatMore);
  await press(caller, realTimeVideo);
  await see(friend.getByText(invitesYouToVideoCall));
  return { caller, friend };
}

test('the phone stops ringing when the caller leaves the page', async () => {
  const { caller, friend } = await ring();
  await leave(caller);
  await friend.getByText(invitesYouToVideoCall).waitFor({ state: 'detached', timeout: 10_000 });
  await button(friend, callCancel).waitFor({ state: 'detached' });
});

test('a double tap on "Answer" leaves the camera on, and switching it off releases it', async () => {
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

  const answering = await placeOf(button(friend, answer));
  // At the second tap, the call has begun, and the camera button has replaced "Answer".
  await doubleTap(friend, () => pressAt(friend, answering), 400);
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

test('a call goes on with another microphone when a headset is unplugged', async () => {
  const { friend } = await ring();
  await friend.evaluate(() => {
    const { addTrack } = RTCPeerConnection.prototype;
    RTCPeerConnection.prototype.addTrack = function (track, ...streams) {
      const sender = addTrack.call(this, track, ...streams);
      if (track.kind === 'audio') Object.assign(window, { sender });
      return sender;
    };
  });
  const microphone = (use: (track: MediaStreamTrack | null) => unknown) =>
    friend.evaluate(`(${use})(window.sender?.track)`);
  await press(friend, answer);
  await expect.poll(() => microphone((track) => track?.readyState)).toBe('live');
  // Ends the microphone's track, as unplugging the microphone does.
  await microphone((track) => {
    Object.defineProperty(track, 'readyState', { value: 'ended' });
    track?.dispatchEvent(new Event('ended'));
  });
  await expect.poll(() => microphone((track) => track?.readyState)).toBe('live');
});

test("a call ends when the caller leaves the page, even if the other member's dialogs cover it", async () => {
  const { caller, friend } = await ring();
  await press(friend, answer);
  await caller.getByText(/^00:0[2-9]$/).waitFor();
  await friend.locator('video').first().waitFor({ state: 'attached' });

  // The sheets above the call must cover neither its "Hang up" button nor the reason why it ended.
  await press(friend, sendGift);
  await press(friend, purchase.trim());
  await canPress(button(friend, hangUp).last());
  await leave(caller);
  const why = friend.getByRole('alert').filter({ hasText: userHungUpTip });
  // If the closed page had not ended the call, the other phone would notice the lost connection later.
  await why.waitFor({ timeout: 10_000 });
});

test('a double tap on the button that shrinks a call does not press anything in the chat below', async () => {
  const { caller, friend } = await ring();
  await friend.bringToFront(); // Firefox presses buttons by key only in the window in front
  // The keyboard must not reach the chat below the call.
  for (const key of ['Tab', 'Tab', 'Enter']) await friend.keyboard.press(key);
  const smaller = await placeOf(button(caller, words.en.smallerCallWindow));
  await doubleTap(caller, () => pressAt(caller, smaller), 120);
  await button(caller, words.en.backToCall).waitFor();
  await canPress(caller.getByRole('textbox', { name: 'Message', exact: true }));
});
