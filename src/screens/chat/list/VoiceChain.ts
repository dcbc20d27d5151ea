import { action, makeObservable, observable, reaction } from 'mobx';
import { ReadStatus } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import type { Chat, ChatOf } from '../../../models/chat/Chat';
import { ChatContentType } from '../../../models/chat/enums';

type Voice = ChatOf<ChatContentType.Audio>;

const isUnheard = (chat: Chat): chat is Voice =>
  chat.contentType === ChatContentType.Audio && chat.content.readStatus === ReadStatus.UnRead;

/** Plays the voice messages of a chat. After an unheard one, the later unheard ones follow by themselves. */
export class VoiceChain {
  /**
   * The id of the playing message, if any. It is a map so that MobX rerenders only the row whose key changes.
   */
  private readonly playing = observable.map<string, true>();
  private next: string[] = [];

  constructor(
    private readonly messages: () => readonly Chat[],
    private readonly save: (chat: Chat) => void,
  ) {
    makeObservable<this, 'start'>(this, { start: action });
  }

  isPlaying = (id: string): boolean => this.playing.has(id);

  /** Plays a voice message: "self" when the member touched one, "next" when the previous one has ended. */
  play(kind: 'self' | 'next', touched?: Voice): void {
    const voice = kind === 'self' ? touched : this.takeNext();
    this.start(voice?.id);
    if (!voice || !isUnheard(voice)) {
      this.next = [];
      return;
    }
    if (kind === 'self') {
      const list = this.messages();
      const later = list.slice(list.findIndex(({ id }) => id === voice.id) + 1);
      this.next = later.filter(isUnheard).map(({ id }) => id);
    }
    this.save({ ...voice, content: { ...voice.content, readStatus: ReadStatus.Readed } });
  }

  /**
   * Returns the next voice message in its current state. Messages that were recalled meanwhile are skipped.
   */
  private takeNext(): Voice | undefined {
    const isVoice = (chat?: Chat): chat is Voice => chat?.contentType === ChatContentType.Audio;
    while (this.next.length) {
      const id = this.next.shift();
      const chat = this.messages().find((one) => one.id === id);
      if (isVoice(chat)) return chat;
    }
    return undefined;
  }

  private start(id: string | undefined): void {
    this.playing.clear();
    if (id) this.playing.set(id, true);
  }

  /**
   * Stops the voice message when a dialog, preview or call asks for silence. Returns a function that stops
   * listening.
   */
  listen(): () => void {
    return reaction(
      () => eventConfig.stopAudioByForeceEvent,
      () => this.start(undefined),
    );
  }
}
