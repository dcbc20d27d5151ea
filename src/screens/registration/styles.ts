import { StyleSheet } from 'react-native';
import { W } from '../../components/theme';

/** The quieter button below a golden one. */
export const styles = StyleSheet.create({ outlined: { height: 48 * W, borderRadius: 24 * W } });
