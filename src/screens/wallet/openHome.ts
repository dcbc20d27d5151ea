import { ui } from '../../core/ui';

/** Another member's page. Opened twice from one list, it is still one page. */
export const openHome = (userID: string): void => ui.open('HomePage', { userID }, `HomePage${userID}`);
