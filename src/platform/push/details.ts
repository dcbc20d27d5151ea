import type { Notification } from './types';

/** Android's push services only deliver texts: an object arrives as JSON. */
const parsed = (value: unknown): unknown => {
  try {
    return typeof value === 'string' ? JSON.parse(value) : value;
  } catch {
    return value;
  }
};

export const fromTexts = ({ quillfen_content, ...data }: Record<string, unknown> = {}): Notification => ({
  extras: JSON.stringify({ ...data, quillfen_content: parsed(quillfen_content) }),
});
