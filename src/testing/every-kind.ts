import { refuse } from '../base/refuse';
import { KNOWLEDGE_MANIFEST } from '../content/knowledge/manifest';
import type { BoardAsset, BoardDocument } from '../model/board/types';
import { validateBoardTree } from '../model/board/validate-tree';
import { catalogueHits } from '../model/catalogue/catalogue-index';
import { products } from '../model/catalogue/products';
import { takeEntry } from '../model/catalogue-import/import-entry';
import { ensureMagazineElement } from '../model/catalogue-import/keep-magazine';
import { addEntry } from '../model/collection/collection-entries';
import { createDeskFolder } from '../model/desk/create-desk-folder';
import { savePdfPageElement } from '../model/desk/pdf-pages';
import { type Draft, editRoot } from '../model/edit/edit-root';
import { elementEntries } from '../model/edit/element-index';
import { addEditorElement } from '../model/editor/editor-element';
import { appendToLine } from '../model/editor/editor-line';
import { prepareAsset } from '../model/files/prepare-file';
import { takeInFile } from '../model/intake/take-in-files';
import { collectCatalogueHit } from '../model/order-table/collect-hit';
import { createOrderFolder } from '../model/order-table/fill-folders';
import type { ElementRef } from '../model/records/element-ref';
import { saveSourceOrder } from '../model/sources/save-source-order';
import { createInOrder, type StandardElementSpec } from '../model/standard-orders/standard-elements';
import { boardOf, element } from './boards';
import { makePdf } from './make-pdf';

/** An element of each list, as its form makes it. */
const NOTED: readonly [order: string, spec: StandardElementSpec][] = [
  ['notes', { text: 'Rezept', body: 'Mehl und Wasser' }],
  ['notes', { text: 'Einkauf', kind: 'list', body: '[x] Salz\n[ ] Brot' }],
  ['tasks', { text: 'Fenster putzen', body: 'Auch im Keller' }],
  ['calendar', { text: 'Elternabend', body: 'Raum 12', moment: '2031-03-04T18:00:00.000Z' }],
  ['calendar', { text: 'Webseminar', url: 'https://seminar.example/raum', moment: '2031-03-05T18:00:00.000Z' }],
  ['contacts', { text: 'Jana Weiß', record: { contact: { phone: '0151 2345678' } } }],
  ['finance', { text: 'Miete', record: { finance: { amount: 810, currency: 'EUR', direction: 'expense' } } }],
  ['places', { text: 'Bäckerei', record: { place: { address: 'Lindenstraße 5' } } }],
  ['links', { text: 'Gartenseite', url: 'https://garten.example/beete' }],
];

const file = (name: string, mime: string, text: string): BoardAsset => ({
  ...{ id: name, name, mime },
  src: `data:${mime};base64,${btoa(String.fromCharCode(...new TextEncoder().encode(text)))}`,
});

const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

const FILES: readonly BoardAsset[] = [
  file('Brief.txt', 'text/plain', 'Sehr geehrte Frau Weiß'),
  file('Ausgaben.csv', 'text/csv', 'Posten;Betrag\nSaatgut;12'),
  file('Rechnung.txt', 'text/plain', 'Rechnung 4711\nGesamtbetrag: 119,00 EUR\nFällig am: 15.3.2031'),
  { id: 'Foto.png', name: 'Foto.png', mime: 'image/png', src: `data:image/png;base64,${PIXEL}` },
  {
    id: 'Vertrag.pdf',
    name: 'Vertrag.pdf',
    mime: 'application/pdf',
    src: `data:application/pdf;base64,${btoa(makePdf([{ text: 'Mietvertrag' }, { text: 'Kaution' }]))}`,
  },
];

const readPdf = () => refuse('invalid');

/** A project with an element of each kind, named as people would name it, and the elements by their names. */
export async function everyKind(): Promise<{ root: BoardDocument; refs: Readonly<Record<string, ElementRef>> }> {
  const files = await Promise.all(FILES.map((asset) => prepareAsset(asset, readPdf)));
  let root = boardOf('everything', []);
  const edit = (operation: (draft: Draft) => ElementRef): ElementRef => {
    const { root: next, value } = editRoot(root, operation);
    root = next;
    return value;
  };
  const keep = (made: { root: BoardDocument; ref: ElementRef }): ElementRef => {
    root = made.root;
    return made.ref;
  };

  for (const [order, spec] of NOTED) edit((draft) => createInOrder(draft, order, spec));
  const [letter, , , , paper] = files.map((prepared) => edit((draft) => takeInFile(draft, prepared).ref));
  edit((draft) => {
    const order = createInOrder(draft, 'projects', { text: 'Gartenhaus' });
    const { submapId } = draft.find(order)!.node;
    draft.changeBoard(submapId!, (board) => ({ ...board, nodes: [element('plan', { text: 'Bauplan' })] }));
    return order;
  });
  edit((draft) => {
    const work = addEditorElement(draft, { title: 'Reisebericht', parent: null, isFolder: true });
    const part = addEditorElement(draft, { title: 'Der erste Tag', parent: work, isFolder: false });
    appendToLine(draft, work, part);
    return work;
  });
  edit((draft) => {
    const folder = addEntry(draft, { title: 'Unterlagen' }, null, true);
    addEntry(draft, { title: 'Zeugnis', kind: 'text' }, folder, false);
    return folder;
  });
  keep(createOrderFolder(root, null, [letter!], 'Post'));
  keep(saveSourceOrder(root, { title: 'Die Brücke', data: { kind: 'topic' } }));
  keep(savePdfPageElement(root, paper!, 2, 'Seite zur Kaution', { category: 'notes' }));
  keep(createDeskFolder(root, [paper!], 'Mietsachen'));
  root = ensureMagazineElement(root, false, root.id);
  const hits = catalogueHits('de');
  for (const id of ['bib-packet:ruv', `knowledge:${KNOWLEDGE_MANIFEST[0]!.id}`, products()[0]!.id]) {
    keep(collectCatalogueHit(root, hits.get(id) ?? refuse(id), [], 'de'));
  }
  edit((draft) => takeEntry(draft, 'kalkora', { id: 'public-water', title: 'Wasserstand berechnen' }).ref);
  const refs = Object.fromEntries(elementEntries(root).map(({ node, ref }) => [node.text, ref]));
  return { root: validateBoardTree(root), refs };
}
