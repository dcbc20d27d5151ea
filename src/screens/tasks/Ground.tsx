import { Backdrop } from '../../components/Backdrop';

/** The evening sky behind the lists of tasks. */
export const Ground = () => <Backdrop name="task_bg" />;
