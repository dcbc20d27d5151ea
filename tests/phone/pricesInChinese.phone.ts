import { testPrices } from './prices';

testPrices('zh');
