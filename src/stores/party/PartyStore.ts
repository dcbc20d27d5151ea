import { action, makeObservable, observable, observableRef } from 'mobx';

/** The party that a member is writing or changing. */
export class PartyInfo {
  partyName = '';
  /** The start as the form shows it, and in seconds. */
  partyTime = '';
  partyTimesNum = 0;
  /** The place: its name, its id in the place search, its city and its street. */
  partyArea = '';
  partyUid = '';
  partyCity = '';
  address = '';
  /** How many guests may come. */
  partyNum = 2;
  /** The reward in diamonds. */
  partyRedEnvelops = '';
  /** Guests from elsewhere get help with hotel and flight. */
  partyJDJPflag = false;
  partyIntroduce = '';
  anonymous = false;

  constructor() {
    makeObservable(this, {
      partyName: observable,
      partyTime: observable,
      partyTimesNum: observable,
      partyArea: observable,
      partyUid: observable,
      partyCity: observable,
      address: observable,
      partyNum: observable,
      partyRedEnvelops: observable,
      partyJDJPflag: observable,
      partyIntroduce: observable,
      anonymous: observable,
    });
  }
}

/** Keeps an unfinished party while the member looks elsewhere. */
export class PartyStore {
  partyInfo = new PartyInfo();

  constructor() {
    makeObservable(this, { partyInfo: observableRef, setPartyInfo: action, clearPartyInfo: action });
  }

  setPartyInfo(info: PartyInfo): void {
    this.partyInfo = info;
  }

  clearPartyInfo(): void {
    this.partyInfo = new PartyInfo();
  }
}
