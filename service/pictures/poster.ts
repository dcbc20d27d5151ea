import { scene } from './scene';

/** The proportions of the app's popup, whose invisible button lies over the one in this picture. */
const [width, height] = [321, 550];

const cup = `<path d="M-30-44h60v30a30 30 0 0 1-60 0z"/>
  <path d="M-30-37h-17c0 25 9 37 24 37M30-37h17c0 25-9 37-24 37" fill="none" stroke="url(#gold)" stroke-width="6"/>
  <path d="M-5 12h10v16h16v11h-42v-11h16z"/><path d="M-9-33l22 13-22 13z" fill="#2a1e00"/>`;

/** An advertisement for the film competition. It has no words, because both languages share it. */
export const poster = (seed: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">
    <defs><linearGradient id="gold" x2="1" y2="1"><stop stop-color="#f7dd86"/><stop offset="1" stop-color="#b18b3e"/></linearGradient></defs>
    ${scene(seed).replace('<svg ', `<svg width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice" `)}
    <rect width="${width}" height="${height}" fill="#161513" opacity=".2"/>
    <rect x="12" y="12" width="${width - 24}" height="${height - 24}" rx="6" fill="none" stroke="url(#gold)"/>
    <g transform="translate(${width / 2} 235) scale(1.9)" fill="url(#gold)">${cup}</g>
    <rect x="40" y="455" width="180" height="50" rx="25" fill="url(#gold)"/>
    <path d="M112 480h34m-11-11l12 11-12 11" fill="none" stroke="#2a1e00" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>
  </svg>`;
