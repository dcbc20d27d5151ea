import { action, makeObservable, observable } from 'mobx';

/** The place that a new post of the world wall names, while it is being written. */
export class WorldWallPositionStore {
  /** A place that the member typed. */
  position: string | undefined = undefined;
  city: string | undefined = undefined;

  constructor() {
    makeObservable(this, {
      position: observable,
      city: observable,
      choosePosition: action,
      chooseCity: action,
    });
  }

  choosePosition(position: string | undefined): void {
    this.position = position;
  }

  chooseCity(city: string | undefined): void {
    this.city = city;
  }
}
