import { askAhead } from '../services/entrance/askAhead';

askAhead();
