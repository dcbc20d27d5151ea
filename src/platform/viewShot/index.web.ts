import type { ViewShot } from './types';

/** A copy that looks the same without the page's style sheets. */
function standalone(element: Element): Element {
  const copy = element.cloneNode(true) as Element;
  const originals = [element, ...element.querySelectorAll('*')];
  [copy, ...copy.querySelectorAll('*')].forEach((part, index) => {
    const look = getComputedStyle(originals[index]);
    part.setAttribute(
      'style',
      Array.from(look, (name) => `${name}:${look.getPropertyValue(name)}`).join(';'),
    );
  });
  return copy;
}

export const viewShot: ViewShot = {
  async capture(view) {
    const element = view as unknown as HTMLElement;
    const { width, height } = element.getBoundingClientRect();
    const content = new XMLSerializer().serializeToString(standalone(element));
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><foreignObject width="100%" height="100%">${content}</foreignObject></svg>`;

    const picture = new Image();
    picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
    await picture.decode();
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    canvas.getContext('2d')!.drawImage(picture, 0, 0);
    return canvas.toDataURL('image/jpeg', 0.8);
  },
};
