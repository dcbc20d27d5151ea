import type { Block } from '../LegalText';
import { operator } from './operator';

export const privacyEn: Block[] = [
  ['h2', 'PRIVACY POLICY'],
  [
    'p',
    '\nThis policy explains which personal data Corvida collects, why, and what you can decide about it.',
  ],
  ['h2', 'TYPES OF INFORMATION WE COLLECT'],
  [
    'p',
    '\n1. What you tell us: phone number, username, gender, birthday, photos and a verification video.\n\n2. What you write and send: chats, posts, comments and entries to competitions.\n\n3. What happens in your account: payments, gifts, Hongbaos and withdrawals.\n\n4. Technical data: the model of your phone, its system, language and connection, and your location if you allow it.',
  ],
  ['h2', 'HOW WE COLLECT IT'],
  [
    'p',
    '\n1. From you, when you register and use the app.\n\n2. From your device, with the permissions that you give. You can take them back in the settings of your phone.\n\n3. From payment services, which tell us whether a payment has succeeded.',
  ],
  ['h2', 'HOW WE USE IT'],
  [
    'p',
    '\n1. To provide the service and to suggest people, clubs and events.\n\n2. To check who is who, and to prevent fraud and harassment.\n\n3. To handle payments, withdrawals and complaints.\n\n4. To find faults and improve the app.',
  ],
  ['h2', 'HOW WE STORE IT'],
  [
    'p',
    '\n1. Data travels encrypted and is kept on protected servers, for as long as its purpose requires.\n\n2. Your chats are also kept on your own phone. Signing out does not delete them there.',
  ],
  ['h2', 'DISCLOSURE OF PERSONAL DATA'],
  [
    'p',
    '\n1. Other members see your profile and what you post. They never see your phone number in full.\n\n2. Partners receive what they need for something that you asked for, such as a reservation or a withdrawal.\n\n3. Authorities receive data where the law requires it.\n\n4. We do not sell personal data.',
  ],
  ['h2', 'TRANSFERRING PERSONAL DATA OUT OF AND INTO CHINA'],
  [
    'p',
    '\n1. Data of members in China is stored in China.\n\n2. When members in different countries write to each other, their messages cross borders. We protect them in the same way everywhere.',
  ],
  ['h2', 'CONSENT TO COLLECTION'],
  [
    'p',
    '\n1. By registering you consent to the collection described here.\n\n2. You may withdraw your consent by closing your account. What was done before remains lawful.',
  ],
  ['h2', 'MINORS’ PRIVACY'],
  [
    'p',
    '\n1. Corvida is for adults only.\n\n2. If we learn that a minor has registered, we close the account and delete the data.',
  ],
  ['h2', 'SAFETY AND SECURITY OF DATA'],
  [
    'p',
    '\nWe limit who can reach personal data and check our systems regularly. Should data be lost or stolen in spite of this, we tell those concerned without delay.',
  ],
  ['h2', 'COMPLAINTS AND DISPUTES'],
  [
    'p',
    '\nPlease tell us first if you think that your data is handled wrongly. You may also turn to the data protection authority of your country.',
  ],
  ['h2', 'GENERAL PROVISIONS'],
  [
    'p',
    '\nWe may change this policy and announce changes in the app before they take effect. You can ask at any time which data we hold about you, and have it corrected or deleted.',
  ],
  ['h2', 'CONTACTING US'],
  [
    'p',
    `\nOpen “Help Center” in the settings: it reaches the people who answer for this policy.${operator.contact}`,
  ],
];
