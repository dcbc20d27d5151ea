/** A drawn woman and a man, for examples of good photos and verification videos. */
import { art, type Drawing } from '../draw';
import { gradient } from '../paint';

const skin = gradient(['#f7d7b8', '#eebd94'], 70);
const shade = '#d99f75';
const line = (colour: string, weight: number) =>
  `fill="none" stroke="${colour}" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round"`;

const mouth = (open: number) =>
  open > 0.1
    ? `<path d="M110 163Q121 ${160 - 2 * open} 132 163 130 ${167 + 9 * open} 121 ${168 + 9 * open} 112 ${167 + 9 * open} 110 163Z" fill="#8e2f35"/><path d="M113 163.5Q121 ${162 - open} 129 163.5L127 166H115Z" fill="#fff"/>`
    : `<path ${line('#b5484c', 3)} d="M110 162Q121 170 132 162"/>`;

const face = (brow: string, open: number) =>
  `<g ${line(brow, 3)}><path d="M96 117Q103 112 111 116M131 116Q139 112 146 117"/></g>
   <g fill="#2c1c16"><ellipse cx="104" cy="128" rx="3.6" ry="4.4"/><ellipse cx="138" cy="128" rx="3.6" ry="4.4"/></g><g fill="#fff"><circle cx="105.4" cy="126.4" r="1.2"/><circle cx="139.4" cy="126.4" r="1.2"/></g>
   <path ${line(shade, 2.4)} d="M121 132Q118 143 122 146"/><g fill="#f08a75" opacity=".28"><circle cx="97" cy="147" r="8"/><circle cx="145" cy="147" r="8"/></g>${mouth(open)}`;

const woman = (open: number) =>
  `<path fill="${gradient(['#4a2d22', '#2c1a14'])}" d="M66 132C62 74 92 44 121 44S180 74 176 132C174 170 190 196 186 232 164 254 78 254 56 232 52 196 68 170 66 132Z"/>
   <g transform="translate(0 -28)"><path fill="${shade}" d="M104 176H138V242Q121 274 104 242Z"/>
   <path fill="${skin}" d="M22 350C26 262 68 250 104 238 110 256 132 256 138 238 174 250 216 262 220 350Z"/>
   <path fill="${gradient(['#3a352c', '#191714'])}" d="M22 350C24 276 46 260 74 250 84 286 158 286 168 250 196 260 218 276 220 350Z"/>
   <path ${line('#d9b46a', 2.2)} d="M92 244Q121 280 150 244"/><circle cx="121" cy="265" r="4" fill="#f6e3ad"/></g>
   <path fill="${skin}" d="M84 122C84 88 100 76 121 76S158 88 158 122C158 160 140 188 121 188S84 160 84 122Z"/>
   ${face('#4a2d22', open)}
   <path fill="${gradient(['#5a382a', '#3a231b'])}" d="M78 140C72 92 92 58 124 58 154 58 172 90 164 140 160 118 152 102 136 90 122 106 96 108 86 118 82 124 80 132 78 140Z"/>
   <circle cx="81" cy="152" r="3.4" fill="#f6e3ad"/><circle cx="161" cy="152" r="3.4" fill="#f6e3ad"/>`;

const man = (open: number) =>
  `<g transform="translate(0 -28)"><path fill="${shade}" d="M100 172H142V240Q121 262 100 240Z"/>
   <path fill="${gradient(['#3a4250', '#1e232b'])}" d="M14 350C18 262 58 248 98 236L121 262 144 236C184 248 224 262 228 350Z"/>
   <path fill="#f4efe6" d="M98 236 121 350 144 236 138 228 121 252 104 228Z"/><path fill="#d9b46a" d="M115 262H127L125 274 130 350H112L117 274Z"/>
   <path fill="${gradient(['#4a5464', '#262c36'])}" d="M98 236 80 246 92 276 84 282 118 350 104 262ZM144 236 162 246 150 276 158 282 124 350 138 262Z"/></g>
   <g fill="${shade}"><ellipse cx="81" cy="134" rx="7" ry="11"/><ellipse cx="161" cy="134" rx="7" ry="11"/></g>
   <path fill="${skin}" d="M82 118C82 86 98 74 121 74S160 86 160 118V146C160 172 142 192 121 192S82 172 82 146Z"/>
   ${face('#2c211b', open)}
   <path fill="${gradient(['#3f2f27', '#241914'])}" d="M80 124C70 84 86 52 118 50 130 42 168 52 166 90 167 104 164 114 162 124 158 108 154 100 148 94 128 98 108 94 98 88 88 96 84 108 80 124Z"/>`;

/** A bust of 240 by 320 points; `speaking` opens the mouth as the clip goes on. */
export const portrait = (who: 'woman' | 'man', speaking = false): Drawing =>
  art(240, 320, (time) =>
    (who === 'woman' ? woman : man)(speaking ? Math.max(0, Math.sin(time * Math.PI * 20)) * 0.8 : 0),
  );
