import { action, makeObservable, observable, observableRef } from 'mobx';
import { createElement } from 'react';
import { overlay } from '../../../components/overlay/layer';
import { createStores } from '../../../core/registry';
import type { Point } from '../../../platform/window/types';
import { type Flight, WallLikeAnimationLayer } from './WallLikeAnimationLayer';

const host = 'Praise';
const numberTime = 1000;
const layerTime = 3000;

/** The animation of a like: emoji fly from the like button, and the number of likes is shown above it. */
export class LikeAnimation {
  from: Point = { x: 0, y: 0 };
  likes: number | undefined = undefined;
  flights: readonly Flight[] = [];
  private lastFlight = 0;
  private layer: number | undefined;
  private page: unknown;
  private hiding: ReturnType<typeof setTimeout> | undefined;
  private closing: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    makeObservable(this, {
      from: observableRef,
      likes: observable,
      flights: observableRef,
      play: action,
      land: action,
      hideNumber: action,
    });
  }

  play(from: Point, likes: number, emoji: number): void {
    const page = createStores().appStore.route;
    if (this.layer === undefined || page !== this.page) this.show(page);
    this.from = from;
    this.likes = likes;
    const started = Array.from({ length: emoji }, () => ({ id: ++this.lastFlight, from }));
    this.flights = [...this.flights, ...started];
    clearTimeout(this.hiding);
    clearTimeout(this.closing);
    this.hiding = setTimeout(() => this.hideNumber(), numberTime);
    this.closing = setTimeout(() => this.close(), layerTime);
  }

  /** Opens an animation layer on the current page, and closes the one of the previous page. */
  private show(page: unknown): void {
    this.close();
    const onGone = () => {
      if (this.layer === key) this.layer = undefined;
    };
    const key = overlay.show(createElement(WallLikeAnimationLayer, { animation: this, onGone }), host);
    this.layer = key;
    this.page = page;
    this.flights = [];
  }

  private close(): void {
    if (this.layer !== undefined) overlay.hide(this.layer, host);
    this.layer = undefined;
  }

  land = (flight: Flight): void => {
    this.flights = this.flights.filter((one) => one !== flight);
  };

  hideNumber(): void {
    this.likes = undefined;
  }
}

export const WallLikeAnimation = new LikeAnimation();
