import { Flag } from '../../src/core/enums';
import { PacketFlag, PartyJoinStatus, PartyStatus, PartyType } from '../../src/models/party';
import type { Backend } from '../backend';
import { addGuest, newParty } from '../parties';
import { idOf } from './people';

const hour = 3600;

const parties: {
  name: string;
  description: string;
  owner: number;
  /** In how many hours the party begins. */
  starts: number;
  guests: number[];
  applicants?: number[];
  status?: PartyStatus;
  place: [city: string, location: string];
  tags?: string;
  /** The owner's secretary. */
  assistant?: number;
  /** The owner pays for flights and hotels. */
  flies?: boolean;
  anonymous?: boolean;
}[] = [
  {
    name: 'Rooftop Jazz & Oysters',
    description: 'Trio from nine, oysters until they are gone.',
    owner: 13,
    starts: 50,
    guests: [1, 3, 21],
    place: ['上海市', 'Riverside Terrace'],
    tags: 'Live music,Seafood',
    assistant: 21,
  },
  {
    name: 'Lane House Open Evening',
    description: 'Three half-restored houses, dinner on a scaffold.',
    owner: 1,
    starts: 75,
    guests: [2, 5],
    applicants: [17, 29],
    place: ['上海市', 'The Botanist'],
    tags: 'Architecture,Dinner',
  },
  {
    name: '春日茶会',
    description: '六席，一炉香，一壶明前。',
    owner: 20,
    starts: 26,
    guests: [8, 30],
    place: ['杭州市', '云顶茶室'],
    tags: '品茗,插花',
    anonymous: true,
  },
  {
    name: 'Captain’s Table',
    description: 'Sunset sail, dinner on board.',
    owner: 25,
    starts: 0,
    guests: [1, 35, 13],
    status: PartyStatus.Started,
    place: ['厦门市', 'Riverside Terrace'],
  },
  {
    name: '山顶观星夜',
    description: '自带厚外套，望远镜我来。',
    owner: 4,
    starts: 120,
    guests: [22, 39],
    place: ['北京市', '梧桐花园'],
    tags: '户外,观星',
    flies: true,
  },
  {
    name: 'Gallery After Hours',
    description: 'The lights stay low and the bar stays open.',
    owner: 37,
    starts: -40,
    guests: [17, 23],
    status: PartyStatus.Ended,
    place: ['上海市', '外滩十八号'],
  },
];

export function seedParties(backend: Backend): void {
  const now = backend.clock.seconds();
  for (const {
    owner,
    starts,
    guests,
    applicants = [],
    status,
    place,
    assistant,
    flies,
    anonymous,
    ...texts
  } of parties) {
    const [city, location] = place;
    const party = newParty(backend, idOf(owner), {
      ...texts,
      city,
      location,
      address: `${city} · ${location}`,
      location_uid: `place-${location}`,
      type: PartyType.normal,
      status: status ?? PartyStatus.Approved,
      appoint_time: starts ? now + starts * hour : 0,
      packet_money: 3000,
      assistant: assistant ? idOf(assistant) : '',
      ticket_hotel_flag: flies ? Flag.yes : Flag.no,
      flag_anonymous: anonymous ? Flag.yes : Flag.no,
      created_at: now - 2 * 86_400,
      started_at: status === PartyStatus.Started ? now : undefined,
      packet_flag: status === PartyStatus.Ended ? PacketFlag.Sended : PacketFlag.NoSend,
    });
    for (const guest of guests) addGuest(backend, party, idOf(guest));
    for (const applicant of applicants)
      addGuest(backend, party, idOf(applicant), {
        status: PartyJoinStatus.Applying,
        remarks: 'I would love to see the staircase.',
      });
  }
}
