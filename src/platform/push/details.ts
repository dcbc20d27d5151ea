import type { Notification } from './types';

/** Android's push services send nothing but texts: what has parts comes as JSON. */
const whole = (value: unknown): unknown => {
  try {
    return typeof value === 'string' ? JSON.parse(value) : value;
  } catch {
    return value;
  }
};

export const fromTexts = ({ quillfen_content, ...data }: Record<string, unknown> = {}): Notification => ({
  extras: JSON.stringify({ ...data, quillfen_content: whole(quillfen_content) }),
});
