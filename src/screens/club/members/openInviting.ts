import { ui } from '../../../core/ui';

/** Both names lead to the same page. */
export const openInviting = (clubId: string): void => ui.open('ClubInvitingMembers', { clubId });
