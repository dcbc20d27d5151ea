import type { Block } from '../LegalText';

/** The English translation of the agreement on withdrawals, which is in Chinese. */
export const withdrawEn: Block[] = [
  ['p', 'This translation is for your information. The Chinese text below it is what you agree to.'],
  ['p', 'Welcome to Corvida!'],
  [
    'p',
    'This is an agreement between you and the company that pays out what members of Corvida withdraw and handles the taxes for it ("the payer"). You accept it when you tick "Agree" and submit a withdrawal.',
  ],
  ['h2', 'Please note'],
  [
    'p',
    "Read all terms carefully, above all those about taxes, liability and disputes. If you don't agree, don't submit a withdrawal.",
  ],
  ['h2', 'Background'],
  [
    'p',
    'You receive credit on Corvida and want to withdraw it. The payer is able and willing to pay it out and to handle the taxes. Both sides have agreed on the following.',
  ],
  ['h2', '1. Definitions'],
  [
    'p',
    '1. Credit: what you have earned from gifts on Corvida and can withdraw.\n\n2. Income after tax: the amount that you receive once the conversion rate has been applied. Corvida bears the income tax on it, and nothing is deducted for that.',
  ],
  ['h2', '2. Scope'],
  [
    'p',
    '1. On your behalf, the payer pays you your income after tax.\n\n2. The payer declares and pays the taxes as the law requires.',
  ],
  ['h2', '3. Payment'],
  [
    'p',
    '1. The amount and the rate are those that the page shows when you submit the withdrawal.\n\n2. Once it has been approved, the money is paid to an account in your own name.\n\n3. If it cannot arrive because the account details are wrong, it is returned to your Corvida account.',
  ],
  ['h2', '4. Your rights and duties'],
  [
    'p',
    '4.1 You may ask for the state of each withdrawal and the taxes paid for it.\n\n4.2 You guarantee that the name, the ID and the account you give are real and your own.\n\n4.3 You guarantee that your income comes from lawful sources.',
  ],
  ['h2', "5. The payer's rights and duties"],
  [
    'p',
    '5.1 To pay on time, as agreed.\n\n5.2 To check suspicious withdrawals, and to hold back the payment meanwhile.\n\n5.3 To keep your information confidential.',
  ],
  ['h2', '6. Liability'],
  [
    'p',
    '6.1 Whoever breaks this agreement compensates the other side for the damage.\n\n6.2 If you give false information, you bear the consequences.',
  ],
  ['h2', '7. Confidentiality'],
  [
    'p',
    '1. Both sides keep confidential what they learn about each other through this agreement.\n\n2. Except where the law requires disclosure.',
  ],
  ['h2', '8. Law and disputes'],
  [
    'p',
    "1. The law of the People's Republic of China applies.\n\n2. Both sides settle disputes by talking. Where that fails, they go to the court in charge at the payer's location.",
  ],
  ['h2', '9. Notices'],
  [
    'p',
    '1. Notices about withdrawals are sent through the Corvida app.\n\n2. You can reach the payer through the Help Center.',
  ],
  ['h2', '10. Changes and end'],
  [
    'p',
    '1. Changes are published in the app and apply to withdrawals submitted afterwards.\n\n2. The agreement ends when you stop withdrawing. Withdrawals already submitted are still handled under it.',
  ],
];
