import { test } from 'vitest';
import { en } from '../../src/i18n/en';
import { freshWorlds, signIn, systems } from './world';

freshWorlds();

test.each(systems)('%s: a tapped push opens its chat', async (system) => {
  const me = await signIn('10001', { system });
  me.phone.tapPush({ quillfen_type: 106, quillfen_content: { publisher_id: '10003' } });
  await me.see('Grace Whitfield');
  await me.type(en.chatInput, 'On my way');
});
