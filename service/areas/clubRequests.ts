import type { clubApi } from '../../src/api/clubApi';
import { ClubApplicationStatus, ClubApplicationType } from '../../src/models/club';
import type { Backend, Handler, HandlerFor } from '../backend';
import { clubLine, clubNotice, clubOf, isManager, isMember, join } from '../clubs';
import { baseOf, userOf } from '../people';
import type { Club, ClubRequest } from '../records';
import { notFound, Refusal } from '../refusal';
import type { Member } from '../state';
import { addressOf } from './files';
import { invitedBy } from './invites';
import { page } from './page';

/** Applications to clubs and invitations into them; both wait in the same list. */

/** How many clubs a member can join. Each friend whom the member has invited to the app allows one more. */
const freeClubs = 8;
const mostClubs = 20;
const mostMembers = 200;
const lifetime = 7 * 86_400;

/** The reason why a member can't join a club, or `undefined`. */
function obstacle(backend: Backend, club: Club, member: Member): string | undefined {
  const joined = Object.values(backend.state.clubs).filter((one) => isMember(one, member.id)).length;
  if (isMember(club, member.id)) return 'Already In Club';
  if (club.flag_freeze) return 'Club Banned';
  if (club.gender_limit !== 3 && club.gender_limit !== member.info.gender) return 'Gender Limit';
  if (Object.keys(club.members).length >= mostMembers) return 'User Num Limit';
  if (joined >= mostClubs) return 'Max Club Num';
  if (joined >= freeClubs + invitedBy(backend, member.id).length) return 'Club Num Limit';
  return undefined;
}

function checkJoining(backend: Backend, club: Club, member: Member): void {
  if (member.info.flag_tourist_new) throw new Refusal('U R Tourist');
  const reason = obstacle(backend, club, member);
  if (reason) throw new Refusal(reason);
}

export const checkApply: Handler = ({ backend, me, query }) =>
  checkJoining(backend, clubOf(backend, query.club_id), me);

/** A club and a person have at most one open request: a new one replaces it. */
function newRequest(backend: Backend, club: Club, user: string, fields: Partial<ClubRequest>): ClubRequest {
  const requests = Object.values(backend.state.clubRequests);
  const open = requests.find((one) => one.club === club.id && one.user === user && isOpen(one));
  const created_at = backend.clock.seconds();
  if (open && open.inviter === fields.inviter)
    return Object.assign(open, { ...fields, created_at, hidden: [] });
  if (open) open.status = ClubApplicationStatus.Past;
  const request: ClubRequest = {
    id: String(backend.store.newId()),
    type: ClubApplicationType.Apply,
    status: ClubApplicationStatus.Applying,
    club: club.id,
    user,
    reason: '',
    created_at,
    hidden: [],
    ...fields,
  };
  backend.state.clubRequests[request.id] = request;
  return request;
}

const isOpen = ({ status }: ClubRequest): boolean => status === ClubApplicationStatus.Applying;

/** Closes requests that nobody has answered in a week: they can be made again. */
export function closeOldRequests({ state, clock }: Backend): void {
  for (const request of Object.values(state.clubRequests))
    if (isOpen(request) && clock.seconds() - request.created_at > lifetime)
      request.status = ClubApplicationStatus.Past;
}

export const apply: Handler = ({ backend, me, body }) => {
  const club = clubOf(backend, body.club_id);
  checkJoining(backend, club, me);
  const needsVideo = club.flag_super_club && club.flag_super_club_video && me.info.gender === 0;
  if (needsVideo && !backend.state.files[body.file_id]) throw new Refusal('Invalid Param file_id');
  const reason = String(body.reason ?? '');
  const { id } = newRequest(backend, club, me.id, { reason, file: body.file_id });
  const payload = { msg: { id }, club: { id: club.id, name: club.name }, user: baseOf(backend, me) };
  backend.post.notify(club.owner, 'apply_for_club', payload);
  for (const assistant of club.assistant)
    backend.post.notify(assistant, 'apply_for_club_notice_assi', payload);
};

export const invite: HandlerFor<typeof clubApi.batchInviteIntoClub> = ({ backend, me, body }) => {
  const club = clubOf(backend, body.club_id);
  if (!isManager(club, me.id)) throw new Refusal('U R Not Club Owner');
  if (club.flag_freeze) throw new Refusal('Club Banned');
  return [body.invitee_id_list].flat().map((invitee) => {
    const user_id = String(invitee);
    const error_message = obstacle(backend, club, backend.member(user_id));
    if (error_message) return { user_id, result: 'fail', error_message };
    const type = ClubApplicationType.Invite;
    const { id } = newRequest(backend, club, user_id, { type, inviter: me.id });
    backend.post.notify(user_id, 'invite_into_club', { msg: { id }, club: { id: club.id, name: club.name } });
    return { user_id, result: 'success' };
  });
};

/**
 * Accepts a request: an invitation can be accepted by the invited person only, an application by those who
 * manage the club.
 */
export const accept: Handler = ({ backend, me, params }) => {
  const request = backend.state.clubRequests[params.id];
  if (!request) throw notFound('Request');
  const { user, inviter } = request;
  const club = backend.state.clubs[request.club];
  if (!club) throw new Refusal('Club Disbanded');
  if (inviter ? user !== me.id : !isManager(club, me.id)) throw new Refusal('Member no authority');
  if (isMember(club, user)) throw new Refusal('Already In Club');
  if (!isOpen(request)) throw new Refusal('Out Of Date');
  const member = backend.member(user);
  checkJoining(backend, club, member);
  request.status = ClubApplicationStatus.Passed;
  join(club, user, backend.clock.seconds());
  const { nickname } = member.info;
  clubLine(backend, club, 7, { en: `${nickname} joined the club`, zh: `${nickname}加入了俱乐部` });
  // This notice shows newcomers the way to the games.
  clubNotice(backend, club, 30, {}, [user]);
  const event = inviter ? 'invite_into_club_approved' : 'apply_for_club_approved';
  backend.post.notify(inviter ?? user, event, { club: { id: club.id, name: club.name } });
};

/** Whether a request concerns a member: as the one who would join, who invited, or who decides. */
export const concerns = ({ state }: Backend, { club, user, inviter }: ClubRequest, id: string): boolean =>
  user === id || inviter === id || (!inviter && state.clubs[club] && isManager(state.clubs[club], id));

export const list: HandlerFor<typeof clubApi.getNotificationList> = ({ backend, me, query }) => {
  const mine = Object.values(backend.state.clubRequests).filter(
    (request) => concerns(backend, request, me.id) && !request.hidden.includes(me.id),
  );
  const { list, total } = page(mine.toReversed(), query);
  return {
    total,
    list: list.map(({ id, type, status, club, user, inviter, reason, file, created_at }) => {
      const video = file ? backend.state.files[file] : undefined;
      const poster = video?.poster ? backend.state.files[video.poster] : undefined;
      return {
        id,
        type,
        status,
        reason,
        created_at,
        ...userOf(backend, user),
        invite_info: inviter ? userOf(backend, inviter) : undefined,
        club_id: club,
        club_name: backend.state.clubs[club]?.name ?? '',
        file: video && {
          file_url: addressOf(backend, video),
          thumbnail_url: poster ? addressOf(backend, poster) : '',
        },
      };
    }),
  };
};

export const empty: Handler = ({ backend, me }) => {
  for (const request of Object.values(backend.state.clubRequests))
    if (concerns(backend, request, me.id) && !request.hidden.includes(me.id)) request.hidden.push(me.id);
};

export const one: HandlerFor<typeof clubApi.getClubMsg> = ({ backend, me, params }) => {
  const request = backend.state.clubRequests[params.id];
  if (!request) throw notFound('Message');
  const { reason, status, type, user, club } = request;
  if (!concerns(backend, request, me.id)) throw notFound('Message');
  return { reason, status, type, user_id: user, club: { id: club } };
};
