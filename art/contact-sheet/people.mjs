import { randomUUID } from 'node:crypto';
import { join } from 'node:path';
import { readFileSync } from 'node:fs';
import { runnerImport } from 'vite';
import { ROOT } from '../../platform/commands/tools.mjs';

const { TERMS_VERSION } = (await runnerImport(join(ROOT, 'src/content/settings.ts'))).module;

const TALK = [
  'Hallo Mira, deine Tomaten sehen großartig aus. Welche Sorte ist das?',
  '> Eine alte aus der Samentauschbörse, „Black Cherry“. Ich kann dir Samen abgeben!',
  'Das wäre toll. Ich habe noch Kapuzinerkresse, rankend und gelb.',
  '> Dann tauschen wir. Samstag ab 10 bin ich auf dem Balkon, komm einfach vorbei. Die Klingel geht nicht, ruf besser kurz an.',
  'Samstag passt 👍',
];

/** Signs in as a person with a published line, and lets others write to her. */
export async function bringPeople(browser, context, address) {
  const { request } = context;
  await signUp(request, address, 'Mira');
  const cover = picture('public/projects/zanto.webp');
  await publish(request, { title: 'Balkon im dritten Stock', cover });
  await publish(request, {
    blockTitle: 'Im Mai',
    text: 'Die ersten Pflanzen kamen mit dem Fahrrad: vier Tomaten, zwei Paprika und ein Feigenbaum.\n\nDer Feigenbaum fuhr im Anhänger und hat auf dem Weg ein Blatt verloren.',
    summary: 'Der Balkon ist bepflanzt.',
  });
  await publish(request, { blockTitle: 'Im August', text: 'Dreißig Kilo Tomaten.', files: cover });
  const { lines } = await (await request.get(`${address}api/foundation/public`)).json();
  const elementId = lines.find(({ isOwner }) => isOwner).id;

  for (const name of ['Nele', 'Jonas Albrecht']) {
    const other = (await browser.newContext()).request;
    await signUp(other, address, name);
    const { connection } = await contact(other, { action: 'request', elementId });
    if (name === 'Nele') continue;
    await contact(request, { action: 'accept', connectionId: connection.id });
    for (const line of TALK) {
      const body = line.replace(/^> /, '');
      await contact(body === line ? other : request, { action: 'send', connectionId: connection.id, id: randomUUID(), body });
    }
  }

  function publish(who, multipart) {
    return succeed(who.post(`${address}mein-element`, { multipart }));
  }
  async function contact(who, data) {
    return (await succeed(who.post(`${address}api/line-contacts`, { data }))).json();
  }
}

async function signUp(request, address, name) {
  const email = `${randomUUID()}@example.org`;
  await succeed(request.post(`${address}signin-with-chatgpt`, { form: { email, password: randomUUID(), create: '1' } }));
  await succeed(request.post(`${address}konto`, { form: { name } }));
  await succeed(request.post(`${address}api/korvo/terms`, { data: { accept: true, age16: true, version: TERMS_VERSION } }));
}

async function succeed(answer) {
  const response = await answer;
  if (!response.ok()) throw new Error(`${response.url()}: ${response.status()} ${await response.text()}`);
  return response;
}

const picture = (path) => ({ name: 'bild.webp', mimeType: 'image/webp', buffer: readFileSync(join(ROOT, path)) });
