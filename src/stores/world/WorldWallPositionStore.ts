import { observed } from '../../core/observed';

/** The place that a new post of the world wall names, while it is being written. */
export class WorldWallPositionStore {
  /** A place that the member typed. */
  position: string | undefined = undefined;
  city: string | undefined = undefined;
  /** Whether the member has chosen or hidden the place: the phone's own city is then no longer suggested. */
  isChosen = false;

  constructor() {
    observed(this, 'choosePosition', 'chooseCity', 'hide', 'suggestCity', 'forget');
  }

  choosePosition(position: string): void {
    this.position = position;
    this.isChosen = true;
  }

  chooseCity(city: string): void {
    this.city = city;
    this.isChosen = true;
  }

  hide(): void {
    this.forget();
    this.isChosen = true;
  }

  /** Called when the phone's own city has been found, which may be after the member has chosen a place. */
  suggestCity(city: string | undefined): void {
    if (!this.isChosen) this.city = city;
  }

  forget(): void {
    this.position = undefined;
    this.city = undefined;
    this.isChosen = false;
  }
}
