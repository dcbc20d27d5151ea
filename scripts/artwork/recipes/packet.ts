import { at, type Drawing, dim, masked, mirror, put, shadow, stack } from '../draw';
import { gradient, ink, metal, type Paint } from '../paint';
import { disc, rect, shape, sparkles } from '../shapes';
import { word } from './word';

export const envelopes = {
  red: { body: gradient(['#f0493a', '#d42a24', '#a8161b']), flap: gradient(['#ff6d55', '#dd332b']) },
  gold: { body: gradient(['#f4d68a', '#d9b46a', '#a87f33']), flap: gradient(['#fdeebf', '#dcb55f']) },
  night: { body: gradient(['#3a352c', '#211e19', '#141311']), flap: gradient(['#4b4437', '#2b2620']) },
} satisfies Record<string, { body: Paint; flap: Paint }>;
export type Envelope = keyof typeof envelopes;

/** The seal in the middle of a packet: a coin with a sign on it. */
export const seal = (sign = '福'): Drawing =>
  shadow(
    stack(
      disc(metal.sun),
      at(0.09, 0.09, 0.82, 0.82, disc('none', '#b8770a', 0.6)),
      at(0.2, 0.2, 0.6, 0.6, word(sign, '#b3261e', { face: 'serif' })),
    ),
    0.8,
    0.6,
  );

/** A closed packet: an upright envelope with a curved flap and a coin for a seal. */
export function packet(sign = '福', look: Envelope = 'red', below?: Drawing): Drawing {
  const { body, flap } = envelopes[look];
  return ({ width, height, time }) => {
    const w = Math.min(width, height * 0.8);
    const h = Math.min(height, w * 1.3);
    const radius = w * 0.09;
    const seam = h * 0.4;
    const coin = w * 0.38;
    const drawing = stack(
      rect(body, { radius }),
      masked(
        rect('#fff', { radius }),
        shadow(
          shape(flap, () => `M0 0H${w}V${seam * 0.72}Q${w / 2} ${seam * 1.32} 0 ${seam * 0.72}Z`),
          w * 0.02,
          w * 0.012,
          '#000',
          0.35,
        ),
      ),
      put((w - coin) / 2, seam - coin * 0.48, coin, coin, seal(sign)),
      below ??
        dim(
          0.5,
          sparkles('#ffe9a8', [
            [0.22, 0.78, 0.1],
            [0.8, 0.68, 0.07],
            [0.7, 0.87, 0.09],
          ]),
        ),
    );
    return put((width - w) / 2, (height - h) / 2, w, h, drawing)({ width, height, time });
  };
}

/** An opened packet: the flap stands up and a slip looks out. */
export const openPacket: Drawing = ({ width, height, time }) => {
  const w = Math.min(width, height * 0.8);
  const h = Math.min(height, w * 1.3);
  const { body, flap } = envelopes.red;
  return put(
    (width - w) / 2,
    (height - h) / 2,
    w,
    h,
    stack(
      shape(
        gradient(['#d8352c', '#9b171a']),
        () => `M${w * 0.02} ${h * 0.36}Q${w / 2} ${-h * 0.3} ${w * 0.98} ${h * 0.36}Z`,
      ),
      put(w * 0.12, h * 0.14, w * 0.76, h * 0.5, rect('#fff3d2', { radius: w * 0.04 })),
      put(w * 0.3, h * 0.17, w * 0.4, h * 0.2, word('¥', '#c9962f', { face: 'sansBold' })),
      put(0, h * 0.34, w, h * 0.66, rect(body, { radius: w * 0.09 })),
      shape(
        flap,
        () =>
          `M0 ${h * 0.4}Q0 ${h * 0.34} ${w * 0.08} ${h * 0.34}Q${w / 2} ${h * 0.8} ${w * 0.92} ${h * 0.34}Q${w} ${h * 0.34} ${w} ${h * 0.4}V${h * 0.5}Q${w / 2} ${h * 0.98} 0 ${h * 0.5}Z`,
      ),
    ),
  )({ width, height, time });
};

/**
 * A packet as a chat message: a card with the packet at its left, a word beside it and a tail
 * towards its sender.
 */
export function packetBubble(text: string, side: 'left' | 'right', look: Envelope = 'red'): Drawing {
  const ground = look === 'gold' ? metal.softGold : look === 'night' ? metal.night : envelopes.red.body;
  const card = stack(
    (box) => put(6, 0, box.width - 6, box.height, rect(ground, { radius: 8 }))(box),
    shape(
      look === 'gold' ? '#ecc752' : look === 'night' ? '#34312b' : '#f0493a',
      (_, h) => `M0 ${h * 0.2}L8 ${h * 0.16}V${h * 0.36}Z`,
    ),
  );
  return ({ width, height, time }) => {
    const box = { width, height, time };
    const left = side === 'left' ? 6 : 0;
    const h = height - 16;
    return stack(
      side === 'left' ? card : mirror(card),
      put(left + 10, 8, h * 0.8, h, packet('福', look === 'red' ? 'gold' : 'red')),
      put(
        left + h * 0.8 + 18,
        8,
        width - h * 0.8 - 34,
        h,
        text ? word(text, look === 'gold' ? ink.brown : ink.cream, { size: 17, align: 'left' }) : stack(),
      ),
    )(box);
  };
}
