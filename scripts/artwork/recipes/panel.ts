import { at, type Drawing, dim, masked, stack } from '../draw';
import { gradient, ink, lamp, metal, type Paint } from '../paint';
import { disc, dust, rays, rect, shape } from '../shapes';

/** A transparent shade over a picture. Its opacity goes from `from` to `to`. */
export const veil = (from: number, to: number, degrees = 90, colour: string = '#000'): Drawing =>
  rect(
    gradient(
      [
        [colour, 0, from],
        [colour, 1, to],
      ],
      degrees,
    ),
  );

/** A shade over a photograph, dark at the top and the bottom, so that white texts are readable there. */
export const frameVeil = (top: number, bottom: number, clearFrom = 0.3, clearTo = 0.6): Drawing =>
  rect(
    gradient(
      [
        ['#000', 0, top],
        ['#000', clearFrom, 0],
        ['#000', clearTo, 0],
        ['#000', 1, bottom],
      ],
      90,
    ),
  );

/** The app's dark background: near-black, with warm light from one side and a little gold dust. */
export const evening = ({
  light = [0.5, 0.1] as [number, number],
  seed = 1,
  glow = 0.22,
  dots = 26,
} = {}): Drawing =>
  stack(
    rect(gradient(['#24211c', '#171614', '#121212'], 90)),
    rect(lamp('#c8904a', glow * 0.85, [...light, 0.8])),
    dust('#f0d79a', dots, { seed, from: 0.4, to: 1.3 }),
  );

/** Long silky bands of light, as on a curtain or a card. */
export const silk = (paint: Paint, opacity = 0.16): Drawing =>
  dim(
    opacity,
    stack(
      shape(
        paint,
        (w, h) =>
          `M0 ${h * 0.62}C${w * 0.3} ${h * 0.3} ${w * 0.55} ${h * 0.95} ${w} ${h * 0.42}V${h * 0.6}C${w * 0.55} ${h * 1.1} ${w * 0.3} ${h * 0.5} 0 ${h * 0.8}Z`,
      ),
      shape(
        paint,
        (w, h) =>
          `M0 ${h * 0.86}C${w * 0.35} ${h * 0.5} ${w * 0.6} ${h * 1.15} ${w} ${h * 0.66}V${h * 0.72}C${w * 0.6} ${h * 1.2} ${w * 0.35} ${h * 0.6} 0 ${h * 0.94}Z`,
      ),
    ),
  );

/** A dark card with a thin golden rim. */
export const darkCard = (radius = 8, ground: Paint = metal.night): Drawing =>
  rect(ground, { radius, stroke: gradient(['#f6e3ad', '#7d6128', '#d9b46a'], 45), weight: 1 });

/** A paper card with a soft warm edge. */
export const paperCard = (radius = 8): Drawing =>
  rect(gradient(['#fffdf6', '#fbf0d8']), { radius, stroke: '#e7cf99', weight: 1 });

/** A golden button, darker while it is pressed. */
export const goldButton = (pressed = false, radius = 99): Drawing =>
  stack(
    rect(pressed ? gradient(['#b18b3e', '#93702d']) : gradient(['#fbe9b0', '#ecc752', '#b18b3e']), {
      radius,
    }),
    pressed
      ? () => ''
      : at(
          0.04,
          0.08,
          0.92,
          0.38,
          dim(
            0.35,
            rect(
              gradient([
                ['#fff', 0, 1],
                ['#fff', 1, 0],
              ]),
              { radius },
            ),
          ),
        ),
  );

/** A drawing cut to the rounded corners of its box. */
export const rounded = (radius: number, drawing: Drawing): Drawing =>
  masked(rect('#fff', { radius }), drawing);
export const circular = (drawing: Drawing): Drawing => masked(disc('#fff'), drawing);

export const glow = (colour: string = ink.gold, opacity = 0.8): Drawing => rect(lamp(colour, opacity));

/** A burst of light: rays that fade with their distance from a point given in fractions of the box. */
export const burst = (
  colour: Paint,
  opacity: number,
  count = 18,
  [x, y] = [0.5, 0.5],
  reach = 0.8,
): Drawing => masked(rect(lamp('#fff', opacity, [x, y, reach])), rays(colour, count, 0.5, [x, y]));
