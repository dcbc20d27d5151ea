import { prefetchForStart } from '../services/entrance/prefetch';

prefetchForStart();
