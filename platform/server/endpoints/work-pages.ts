import { matching } from '../../../src/base/checks';
import { localizedText, textForLocale } from '../../../src/base/languages';
import { refuse } from '../../../src/base/refuse';
import { EDITOR_LABELS } from '../../../src/content/texts/editor-labels';
import { NEW_ELEMENT_LABEL } from '../../../src/content/texts/workspace-labels';
import { partHeading } from '../../../src/model/editor/part-heading';
import type { ElementPackageItem } from '../../../src/model/packages/package-file';
import { type ShownPart, shownLine } from '../../../src/model/packages/shown-line';
import { partText } from '../../../src/model/packages/work-text';
import { localizeLink } from '../../../src/shell/language/locale';
import type { Account } from '../accounts';
import { NOT_BLOCKED } from '../blocks';
import { selectRow, selectRows } from '../database/database';
import { formOf } from '../forms/form';
import { type Html, html, localeOf, page, workspaceLink } from '../page';
import { answerWithFile } from '../published-file';
import type { Call, Form } from '../rows';
import type { WorkPage } from '../work-rows';
import { approve, hasApproved } from '../works';
import { removalForm } from './account';

const APPROVE_TITLE = localizedText(
  'Werk teilen',
  'Share a work',
  'Partager une œuvre',
  'مشاركة عمل',
  'Bir eseri paylaş',
  'Compartir una obra',
);
const APPROVE_TEXT = localizedText(
  'Ein Fenster von Korvo Ruv möchte unter deinem Konto ein Werk veröffentlichen. Bestätige nur, wenn dort derselbe Code steht:',
  'A window of Korvo Ruv wants to publish a work under your account. Confirm only if it shows the same code:',
  'Une fenêtre de Korvo Ruv souhaite publier une œuvre avec ton compte. Ne confirme que si elle affiche le même code :',
  'تريد نافذة من Korvo Ruv نشر عمل باسم حسابك. لا تؤكد إلا إذا ظهر فيها الرمز نفسه:',
  'Bir Korvo Ruv penceresi hesabınla bir eser yayımlamak istiyor. Yalnızca orada aynı kod varsa onayla:',
  'Una ventana de Korvo Ruv quiere publicar una obra con tu cuenta. Confirma solo si muestra el mismo código:',
);
const APPROVE = localizedText('Bestätigen', 'Confirm', 'Confirmer', 'تأكيد', 'Onayla', 'Confirmar');
const APPROVED = localizedText(
  'Bestätigt. Geh zurück zu dem anderen Fenster, dort erscheint gleich der Link.',
  'Confirmed. Go back to the other window: the link will appear there in a moment.',
  'Confirmé. Reviens à l’autre fenêtre : le lien y apparaîtra dans un instant.',
  'تم التأكيد. عد إلى النافذة الأخرى، وسيظهر الرابط هناك بعد لحظات.',
  'Onaylandı. Öteki pencereye dön, bağlantı birazdan orada görünür.',
  'Confirmado. Vuelve a la otra ventana: el enlace aparecerá allí enseguida.',
);
const DOWNLOAD = localizedText('Herunterladen', 'Download', 'Télécharger', 'تنزيل', 'İndir', 'Descargar');
const INSTALL_HINT = localizedText(
  'So nimmst du das Werk mit: Lade die Datei herunter, dann geh in Korvo Ruv zu „{create}“, „Tabs“ und „{take}“.',
  'To take the work with you, download the file, then go to “{create}”, “Tabs” and “{take}” in Korvo Ruv.',
  'Pour emporter l’œuvre, télécharge le fichier, puis va dans Korvo Ruv à « {create} », « Tabs » et « {take} ».',
  'لتأخذ العمل معك نزّل الملف، ثم اذهب في Korvo Ruv إلى «{create}» ثم «Tabs» ثم «{take}».',
  'Eseri almak için dosyayı indir, sonra Korvo Ruv içinde “{create}”, “Tabs” ve “{take}” yolunu izle.',
  'Para llevarte la obra, descarga el archivo y ve en Korvo Ruv a «{create}», «Tabs» y «{take}».',
);

const ONLY_IN_FILE = localizedText(
  'Die Datei dazu ist in dem Werk, das du unten herunterlädst.',
  'Its file is in the work that you can download below.',
  'Son fichier est dans l’œuvre à télécharger ci-dessous.',
  'ملفه موجود في العمل الذي يمكنك تنزيله أدناه.',
  'Dosyası, aşağıdan indirebileceğin eserin içinde.',
  'Su archivo está en la obra que puedes descargar abajo.',
);

const isChallenge = matching(/^[\da-f]{64}$/);

/** Asks the signed-in person for their approval, or says that they have given it. Opening the page alone approves nothing. */
export function approvalPage(call: Call<Account>): Response {
  const { request, account } = call;
  const locale = localeOf(request);
  const challenge = new URL(request.url).searchParams.get('c');
  if (!isChallenge(challenge)) return refuse('invalid');
  const fields = html`<input type="hidden" name="c" value="${challenge!}">
<button class="k-button main">${textForLocale(APPROVE, locale)}</button>`;
  const content = hasApproved(account.id, challenge!)
    ? html`<p role="status">${textForLocale(APPROVED, locale)}</p>`
    : html`<p>${textForLocale(APPROVE_TEXT, locale)}</p>
<p><code class="code">${challenge!.slice(0, 6).toUpperCase()}</code></p>
${formOf(call, fields)}`;
  return page(call, textForLocale(APPROVE_TITLE, locale), content);
}

export const approveChallenge: Form = {
  send({ request, account, form }) {
    const challenge = form.get('c');
    if (!isChallenge(challenge)) return refuse('invalid');
    return () => {
      approve(challenge as string, account.id);
      return localizeLink(`/e/anmelden?c=${challenge}`, localeOf(request));
    };
  },
};

/** Works that a person may see: people who have blocked each other don't see each other's. */
const WORKS = `(SELECT *, account AS author FROM work) AS work JOIN work_page ON work = work.id
  WHERE work.id = ?2 AND ${NOT_BLOCKED}`;

const readWork = <Row>({ params, account }: Call, fields: string): Row =>
  selectRow<Row>(`SELECT ${fields} FROM ${WORKS}`, account?.id ?? '', params.id!) ?? refuse('notfound');

/** A picture of a shared work. All other files are only in the work that one downloads. */
export function workPicture(call: Call): Response {
  readWork(call, 'title');
  const { request, params } = call;
  const picture =
    selectRow<{ type: string; content: ArrayBuffer }>(
      'SELECT type, content FROM work_picture WHERE work = ? AND id = ?',
      params.id!,
      params.picture!,
    ) ?? refuse('notfound');
  return answerWithFile(request, { id: `${params.id}-${params.picture}`, ...picture });
}

/** The public page of a shared work. It shows the line; all other parts are only in the package. */
export function workPage(call: Call): Response {
  const locale = localeOf(call.request);
  const id = call.params.id!;
  const row = readWork<{ page: string; author: string }>(call, 'page, author');
  const work: WorkPage = JSON.parse(row.page);
  const pictures = new Set(
    selectRows<{ id: string }>('SELECT id FROM work_picture WHERE work = ?', id).map((picture) => picture.id),
  );
  const pictureOf = ({ cover, asset }: ElementPackageItem): Html | undefined => {
    const shown = [cover, asset].find((file) => file && pictures.has(file));
    if (!shown) return undefined;
    return html`<img class="cover" src="/e/${id}/bild/${encodeURIComponent(shown)}" alt="" loading="lazy">`;
  };
  const textOf = (item: ElementPackageItem) => {
    const text = partText(item, locale);
    return text ? html`<p class="written" dir="auto">${text}</p>` : undefined;
  };
  /** Films, sounds and PDFs would otherwise be names without anything. */
  const hintAt = ({ asset }: ElementPackageItem) =>
    asset && !pictures.has(asset) ? html`<p class="k-small">${textForLocale(ONLY_IN_FILE, locale)}</p>` : undefined;
  const listOf = (parts: readonly ShownPart[]): Html => {
    const rows = parts.map(({ item, contents }) => {
      const heading = partHeading(item.title, item.body);
      return html`<li class="k-card" dir="auto">${pictureOf(item)}${heading && html`<b>${heading}</b>`}${textOf(item)}${hintAt(item)}${contents.length > 0 ? listOf(contents) : undefined}</li>`;
    });
    return html`<ul class="k-list">${rows}</ul>`;
  };
  const root = work.items.find((item) => item.id === work.root)!;
  const [create, take] = [NEW_ELEMENT_LABEL, EDITOR_LABELS.take].map((label) => textForLocale(label, locale));
  const hint = textForLocale(INSTALL_HINT, locale).replace('{create}', create!).replace('{take}', take!);
  const content = html`${workspaceLink(locale)}${pictureOf(root)}${textOf(root)}
${listOf(shownLine(work))}
<a class="k-button main" href="/e/${id}/datei" download>${textForLocale(DOWNLOAD, locale)}</a>
<p class="k-small">${hint}</p>
${row.author === call.account?.id ? removalForm({ kind: 'work', id }, call) : undefined}`;
  return page(call, root.title, content);
}

/** The work as a file, never shown by the browser. */
export function workFile(call: Call): Response {
  const row = readWork<{ title: string; package: string }>(call, 'title, package');
  const name = encodeURIComponent(`${row.title || 'Korvo'}.korvo.json`.replace(/['()*]/g, '_'));
  return new Response(row.package, {
    headers: {
      'content-type': 'application/json; charset=utf-8',
      'content-disposition': `attachment; filename*=UTF-8''${name}`,
      'cache-control': 'no-store',
      'x-content-type-options': 'nosniff',
    },
  });
}
