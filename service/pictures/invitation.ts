import { toQR } from 'toqr';

/** A dark card with a QR code that leads to the address. */
export function invitation(address: string): string {
  const modules = toQR(address);
  const side = Math.sqrt(modules.length);
  const unit = 180 / side;
  const dots = [...modules]
    .map((on, at) => (on ? `M${at % side} ${Math.floor(at / side)}h1v1h-1z` : ''))
    .join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 315 474">
    <defs><linearGradient id="gold" x2="1" y2="1"><stop stop-color="#ECC752"/><stop offset="1" stop-color="#B18B3E"/></linearGradient></defs>
    <rect width="315" height="474" fill="#161513"/>
    <rect x="14" y="14" width="287" height="446" rx="10" fill="none" stroke="url(#gold)" stroke-width="1.5"/>
    <path d="M157.5 60l34 62-34 30-34-30z M157.5 78l20 42-20 16-20-16z" fill="url(#gold)" fill-rule="evenodd"/>
    <rect x="57.5" y="200" width="200" height="200" rx="8" fill="#fff"/>
    <g transform="translate(67.5 210) scale(${unit})"><path d="${dots}" fill="#161513" shape-rendering="crispEdges"/></g>
    <path d="M97 430h121" stroke="url(#gold)" stroke-width="1.5"/>
  </svg>`;
}
