import { tryPrices } from './prices';

tryPrices('zh');
