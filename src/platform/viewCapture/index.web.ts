import { encoded } from '../pictureEditor/encoded.web';
import type { ViewCapture } from './types';

/** A copy of an element that has all its styles inline, and needs no style sheet. */
function standalone(from: Element): Element {
  const copy = from.cloneNode(false) as HTMLElement;
  const look = getComputedStyle(from);
  for (const name of look) copy.style.setProperty(name, look.getPropertyValue(name));
  for (const child of from.childNodes)
    copy.append(child instanceof Element ? standalone(child) : child.cloneNode());
  return copy;
}

export const viewCapture: ViewCapture = {
  async capture(view, quality) {
    const element = view as unknown as HTMLElement;
    const { width, height } = element.getBoundingClientRect();
    const copy = standalone(element) as HTMLElement;
    copy.style.margin = '0';
    const page = `<foreignObject width="100%" height="100%">${new XMLSerializer().serializeToString(copy)}</foreignObject>`;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${page}</svg>`;
    const picture = new Image();
    picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
    await picture.decode();
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    canvas.getContext('2d')!.drawImage(picture, 0, 0);
    return URL.createObjectURL(await encoded(canvas, 'image/jpeg', quality));
  },
};
