import type { Block } from '../LegalText';
import { operator } from './operator';

export const agreeEn: Block[] = [
  ['p', 'Welcome to Corvida!'],
  [
    'p',
    `\nThese terms are an agreement between you and ${operator.en}. They cover the app, its website and everything offered there. By signing in or going on using Corvida you accept them. If you do not agree, please do not use the service.`,
  ],
  ['h2', 'ELIGIBILITY'],
  [
    'p',
    '\n1. You must be at least 18 years old and able to enter into a contract.\n\n2. Membership is by application. We may refuse an application, and you may apply again.\n\n3. Each person may hold one account. It is yours alone: it can’t be lent, sold or given away.',
  ],
  ['h2', 'USE OF THE SERVICES'],
  [
    'p',
    '\nCorvida is for meeting people, not for business. While using it, you agree to the following:\n\n1. Tell the truth about who you are. Your photos and your verification video must show you.\n\n2. Treat others with respect. No harassment, threats, hate, or sexual content that nobody asked for.\n\n3. Never ask for or offer paid sexual services, and never ask members for loans or investments.\n\n4. Do not record or publish chats and video calls without the consent of everybody in them.\n\n5. Do not use scripts, false accounts or other means to disturb the service or to gain rewards.',
  ],
  ['h2', 'PROPRIETARY RIGHTS'],
  [
    'p',
    '\n1. The app, its name, artwork and texts belong to the operator or its licensors.\n\n2. What you write and upload stays yours. You allow us to store it, and to show it to those whom you share it with, for as long as you keep it on Corvida.\n\n3. Do not upload what belongs to others without their permission.',
  ],
  ['h2', 'DISCLAIMER OF WARRANTY'],
  [
    'p',
    '\n1. We review applications, but can’t promise that everything members say about themselves is true.\n\n2. The service is provided as it is. It may be interrupted for maintenance or for reasons beyond our control.\n\n3. Meet people you don’t know yet in public places, and tell somebody where you are.',
  ],
  ['h2', 'LIMITATION OF LIABILITY'],
  [
    'p',
    '\n1. As far as the law allows, we are not liable for indirect losses, or for what members do to one another outside the app.\n\n2. Nothing in these terms limits liability that can’t be limited by law.',
  ],
  ['h2', 'INDEMNIFICATION'],
  [
    'p',
    '\nIf a third party makes a claim against us because you broke these terms or the law, you will cover the reasonable cost of that claim.',
  ],
  ['h2', 'PRIVACY'],
  [
    'p',
    '\n1. The Privacy Policy explains which data we collect and what we do with it. It is part of these terms.\n\n2. What you post in public places of the app, such as the world channel, can be read by every member.',
  ],
  ['h2', 'LICENCE TO USE VIRTUAL ITEMS'],
  [
    'p',
    '\n1. Diamonds, gifts and credit are virtual items. You receive a personal licence to use them within Corvida; they are not money.\n\n2. Members may not trade them with one another outside the app.\n\n3. Items gained by deceit can be taken back.',
  ],
  ['h2', 'PAYMENTS'],
  [
    'p',
    '\n1. Prices are shown before you pay. Diamonds are added to your account as soon as the payment is confirmed.\n\n2. A membership card that is offered with a 30-day refund is refunded within that time, whatever the reason. Other payments are not refunded unless the law says otherwise.\n\n3. If you have paid and received nothing, keep the receipt and contact the Help Center.\n\n4. Credit that you receive can be withdrawn at the conversion rate shown in the app, once your identity is verified.',
  ],
  ['h2', 'INVITATION BENEFITS'],
  [
    'p',
    '\n1. You may invite people whom you know and receive rewards under the rules shown in the app.\n\n2. Rewards for invented or paid invitations can be refused or taken back.',
  ],
  ['h2', 'TERMINATION'],
  [
    'p',
    '\nYou may close your account at any time through the Help Center. We may suspend or close an account that breaks these terms; where possible, we tell you the reason and hear your side.',
  ],
  ['h2', 'GENERAL PROVISIONS'],
  [
    'p',
    '\n1. We may change these terms, and announce changes in the app before they take effect.\n\n2. If one provision is invalid, the others remain in force.\n\n3. These terms are governed by the law of the operator’s country. The Chinese text prevails where the two differ.',
  ],
];
