export * from './Gift';
