/*
 * Builds a board of fixed texts whose tasks and appointments are dated from `today`, while its
 * historical sources keep fixed dates. One edit writes the rows of each order, two works and some
 * sources into a draft, and remembers every element made from a row by its text. Only then is the
 * order table laid out, because placing needs the refs which that edit hands back. The folder
 * comes last and takes three elements that are already placed.
 */
import { addDays, composeMoment } from '../../src/base/dates';
import type { StandardOrderKey } from '../../src/content/categories/standard-order-keys';
import { createBoard } from '../../src/model/board/create';
import type { BoardDocument } from '../../src/model/board/types';
import { type Draft, editRoot } from '../../src/model/edit/edit-root';
import { addEditorElement } from '../../src/model/editor/editor-element';
import { appendToLine } from '../../src/model/editor/editor-line';
import { createOrderFolder } from '../../src/model/order-table/fill-folders';
import { placeOnOrderTable } from '../../src/model/order-table/placements';
import type { ElementRef } from '../../src/model/records/element-ref';
import { saveSource, takeOriginal } from '../../src/model/sources/save-source-order';
import { createInOrder, type StandardElementSpec } from '../../src/model/standard-orders/standard-elements';

/**
 * The text is the title and also the key under which the element is found again, so it must be
 * unique across all orders. The spec may be left out.
 */
type Row = readonly [text: string, spec?: Partial<StandardElementSpec>];

/**
 * A project as a person has it after two months: some of everything, names of all lengths, a few things overdue.
 * Without photos and documents, which a page has to add. `today` is a day as "2026-12-29", `before` what there was already.
 */
export function livedProject(
  today: string,
  before: BoardDocument = { ...createBoard('Zwei Monate'), id: 'lived' },
): BoardDocument {
  // Negative distances lie in the past. With `today` as "2026-12-29", `day(-3)` is "2026-12-26"
  // and `day(5)` is "2027-01-03".
  const day = (distance: number) => addDays(today, distance);
  // Gives an object of spec fields, not a string like `day`, so a row can pass it whole or spread
  // it beside a body or a record.
  const at = (distance: number, clock: string) => composeMoment(day(distance), clock);
  // Unpaid unless told otherwise: of the four expenses below, only the rent is marked as paid.
  const expense = (amount: number, paid = false) =>
    ({ finance: { amount, currency: 'EUR', direction: 'expense', paid } }) as const;
  const income = (amount: number) =>
    ({ finance: { amount, currency: 'EUR', direction: 'income', paid: true } }) as const;

  // The keys are the orders handed to `createInOrder`, and elements are created in the sequence
  // written here.
  const rows: Partial<Record<StandardOrderKey, readonly Row[]>> = {
    tasks: [
      ['Reifen aufpumpen', at(-8, '10:00')],
      ['Steuerunterlagen zusammensuchen', { start: day(-3), body: 'Lohnsteuer, Spenden, Handwerker' }],
      ['Paket abholen', at(0, '11:30')],
      ['Pflanzen gießen', { ...at(0, '18:00'), record: { recurrence: 'weekly' } }],
      ['Sauerteig füttern', { ...at(1, '08:00'), record: { recurrence: 'daily' } }],
      ['Mietvertrag kündigen, sobald die neue Wohnung sicher ist', { start: day(12) }],
      ['Bücher zurückgeben', { start: day(5), record: { favorite: true } }],
      ['Fahrradlicht reparieren'],
      ['Rückmeldung von der Schule abwarten', { record: { waiting: true } }],
    ],
    calendar: [
      ['Zahnarzt', at(7, '08:15')],
      ['Abendessen mit Jonas und Nele', at(0, '19:30')],
      ['Elternabend', { ...at(3, '19:00'), body: 'Raum 204, Wahl der Vertretung' }],
      ['Lisa Geburtstag', { start: day(18) }],
      ['Konzert in der Markuskirche', at(24, '20:00')],
      ['Friseur', at(-12, '16:00')],
    ],
    finance: [
      ['Gehalt Dezember', { record: income(2740), start: day(-4) }],
      ['Miete Dezember', { record: expense(860, true), start: day(-28) }],
      ['Rechnung 2026-4471 Stadtwerke', { record: expense(148.7), start: day(-2), body: 'Strom und Wasser' }],
      ['Handwerker Heizung', { record: expense(184.5), body: 'Rechnung kam per Post, Lohnanteil 96 €' }],
      ['Budget Essen', { record: { finance: { budget: 420, currency: 'EUR' } } }],
      ['Töpferkurs Frühjahr', { record: expense(95), start: day(20), body: 'Anzahlung' }],
      ['Verkauf altes Regal', { record: income(40), body: 'Jonas, bar' }],
    ],
    contacts: [
      ['Jonas Albrecht', { record: { contact: { phone: '+49 151 23456789', email: 'jonas@example.org' } } }],
      ['Praxis Dr. Öztürk-Hohenstein', { record: { contact: { phone: '030 5550142', organization: 'Zahnarzt' } } }],
      ['Nele', { record: { favorite: true, contact: { phone: '0176 5550199' } } }],
      ['Hausverwaltung Lindenhof', { record: { contact: { email: 'post@lindenhof.example' } } }],
      ['مريم الحداد', { record: { contact: { phone: '+49 160 5550117' } } }],
    ],
    notes: [
      [
        'Rezept Linsensuppe',
        { body: '250 g Tellerlinsen, 2 Karotten, 1 Stange Lauch, Lorbeer, Essig.\nLinsen nicht salzen, erst am Ende.' },
      ],
      ['Ideen für den Balkon', { body: 'Tomaten in den großen Kübel, davor Kapuzinerkresse. Im Herbst Astern.' }],
      ['WLAN im Ferienhaus', { body: 'Am Router unten, neben der Tür' }],
      ['Zitat aus dem Vortrag', { body: 'Ordnung ist, was man wiederfindet.' }],
      ['Wörter: Hafen ميناء, Brücke جسر', { body: 'Hafen\nميناء\nBrücke\nجسر' }],
      ['Was mich an der Arbeit stört und was davon ich selbst ändern kann', { body: 'Zu viele Termine am Vormittag.' }],
    ],
    links: [
      ['Fahrplan', { url: 'https://example.org/fahrplan' }],
      ['Stadtbibliothek', { url: 'https://example.org/bibliothek' }],
    ],
    inventory: [
      ['Waschmaschine', { record: { inventory: { serial: 'WM-2231-88', warranty: day(240) } } }],
      ['Bohrmaschine', { record: { inventory: { loanTo: 'Jonas' } } }],
    ],
    places: [['Töpferei am Kanal', { record: { place: { address: 'Uferstraße 12, Berlin' } } }]],
    messages: [
      ['Rückruf Hausverwaltung', { record: { message: { contact: 'Hausverwaltung Lindenhof', read: false } } }],
    ],
    projects: [['Wohnung & Haus'], ['Reise nach Wien im Februar']],
  };

  // `filled` is the root after the edit, and `refs` is the map the callback returns.
  const { root: filled, value: refs } = editRoot(before, (draft) => {
    const made = new Map<string, ElementRef>();
    for (const [order, list] of Object.entries(rows)) {
      // Spreading an undefined `spec` adds nothing. A second row with the same text would take
      // over the entry in the map, and the first element could no longer be placed by its text.
      for (const [text, spec] of list) made.set(text, createInOrder(draft, order, { text, ...spec }));
    }
    // Works and sources are not entered in `made`, so they cannot be laid on the table by name.
    writeWork(draft, 'Balkongarten im dritten Stock', [
      ['Im Mai', 'Die ersten Pflanzen kamen mit dem Fahrrad: vier Tomaten, zwei Paprika und ein Feigenbaum.'],
      ['Im August', 'Dreißig Kilo Tomaten. Jeden Abend zwei Kannen Wasser, an heißen Tagen auch am Morgen.'],
      ['Im Winter', 'Der Feigenbaum steht im Treppenhaus, und niemand beschwert sich.'],
    ]);
    writeWork(draft, 'Reisetagebuch Wien', [['Montag', 'Nachtzug, kaum geschlafen, dafür Frühstück am Naschmarkt.']]);
    writeSources(draft);
    return made;
  });

  // The exclamation mark holds only while `folder` and `ON_TABLE` repeat row texts letter for
  // letter. Whoever renames a row has to rename it there too.
  const lay = (table: BoardDocument, text: string) => placeOnOrderTable(table, refs.get(text)!);
  const folder = ['Fahrplan', 'WLAN im Ferienhaus', 'Zahnarzt'];
  // Each step takes the table the previous one returned: first the three for the folder, then the
  // five of `ON_TABLE`, eight placements in all.
  const table = [...folder, ...ON_TABLE].reduce(lay, filled);
  return createOrderFolder(
    table,
    null,
    folder.map((text) => refs.get(text)!),
    'Reisen',
  ).root;
}

const ON_TABLE = [
  'Rezept Linsensuppe',
  'Ideen für den Balkon',
  'Jonas Albrecht',
  'Wohnung & Haus',
  'Mietvertrag kündigen, sobald die neue Wohnung sicher ist',
];

/**
 * Creates the work first, because its parts need its ref as their parent.
 */
function writeWork(draft: Draft, title: string, parts: readonly (readonly [heading: string, text: string])[]): void {
  const work = addEditorElement(draft, { title, parent: null, isFolder: true });
  for (const [heading, body] of parts) {
    const part = addEditorElement(draft, { title: heading, parent: work, isFolder: false });
    draft.adjustNode(part, { body });
    // Besides naming the work as its parent, each part is appended to the line of the work, so the
    // parts follow one another as in `parts`.
    appendToLine(draft, work, part);
  }
}

/** What the person has found out about the past of their surroundings: some with events, one of which is proven. */
function writeSources(draft: Draft): void {
  // All three topics are saved, but only the first ref is kept: the events below go to the bridge,
  // and the other two topics get none.
  const [bridge] = ['Die Brücke am Mühlbach', 'Unser Haus vor 1945', 'Woher das Wasser kommt'].map((title) =>
    saveSource(draft, { data: { kind: 'topic' }, title }),
  );
  const events = [
    ['Das Hochwasser reißt den Holzsteg fort', '1954-07-09', 'Anwohner beider Ufer'],
    ['Der Rat lehnt den Neubau ab', '1955-03-14', 'Gemeinderat'],
    ['Beide Ufer sammeln für eine Brücke aus Stein', '1956-05-02', 'Vereine und Schulen'],
    ['Die Brücke wird eröffnet', '1957-08-25', 'Die ganze Stadt'],
    ['Die Tafel mit den Namen verschwindet', '', 'Unbekannt'],
  ] as const;
  // Saves all five events and keeps the ref of the first, to which the newspaper report is
  // attached. Putting another event at the top of the list would give the report to that one.
  const [flood] = events.map(([title, start, participant]) => {
    const data = {
      kind: 'event',
      end: '',
      participant,
      context: '',
      level: '',
      direction: 'open',
      effect: '',
    } as const;
    return saveSource(draft, { data, title, body: title, start, parent: bridge });
  });
  const issuer = 'Stadtarchiv';
  // Has to come before the fact is saved, because the fact carries the ref of its original.
  const { ref: original } = takeOriginal(draft, 'https://example.org/archiv/1954', issuer, 'website');
  const data = { kind: 'fact', issuer, locator: 'S. 3', sourceDate: '1954-07-12', medium: 'website' } as const;
  // The proof: a report dated 1954-07-12, three days after the flood of 1954-07-09, stored beneath
  // that event.
  saveSource(draft, { data, title: 'Zeitungsbericht vom 12. Juli 1954', parent: flood, original });
}
