import { requireOptionalNativeModule } from 'expo';
import { Platform } from 'react-native';
import { buildSettings } from '../../core/buildSettings';
import { cameBack } from '../appState/cameBack';
import type { Payment } from './types';

interface Native {
  createPayment(
    payment: unknown,
    done: (result: string | null, error?: { message?: string } | null) => void,
  ): void;
}

const native = requireOptionalNativeModule<Native>('PingppModule');

type Result = Awaited<ReturnType<Payment['pay']>>;

/** Reads the result of a payment. The payment module returns a word on iPhones, and JSON on Android. */
function read(result: string | null): Result {
  if (result === 'success') return result;
  try {
    const { pay_result } = JSON.parse(result ?? '{}');
    return pay_result === 'success' || pay_result === 'cancel' ? pay_result : undefined;
  } catch {
    return undefined;
  }
}

export const payment: Payment = {
  available: native !== null,
  pay(charge) {
    const answer = new Promise<Result>((resolve) => {
      const order =
        Platform.OS === 'ios'
          ? { object: charge, urlScheme: buildSettings.wechatAppId }
          : JSON.stringify(charge);
      native?.createPayment(order, (result, error) =>
        resolve(error?.message === 'User cancelled the operation' ? 'cancel' : read(result)),
      );
    });
    return Promise.race([answer, cameBack()]);
  },
};
