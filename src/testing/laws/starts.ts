import { BOARD_TEMPLATE_IDS } from '../../content/texts/studio-texts';
import { createNode } from '../../model/board/create';
import type { BoardAsset, BoardDocument } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import { boardFromTemplate } from '../../model/canvas/board-from-template';
import { graphToBoardTree } from '../../model/convert/graph-to-board-tree';
import { withoutLostReferences } from '../../model/edit/removing/lost-references';
import { type PreparedFile, prepareAsset } from '../../model/files/prepare-file';
import { boardOf } from '../boards';
import december from '../projects/december-2026.json';
import { type Chance, randomProject } from '../random-project';
import { richProject } from '../rich-project';

const fileOf = (name: string, mime: string, content: string): BoardAsset => ({
  id: name,
  name,
  mime,
  src: `data:${mime};base64,${btoa(content)}`,
});

/** Files as people add them. */
export const prepareFiles = (): Promise<readonly PreparedFile[]> => {
  const readPdf = async () => ({ information: { Title: 'Bericht' }, pageCount: 3, language: 'de', text: 'Bericht' });
  return Promise.all(
    [
      fileOf('foto.png', 'image/png', '\x89PNG\r\n\x1a\n1'),
      fileOf('bild.png', 'image/png', '\x89PNG\r\n\x1a\n2'),
      fileOf('skizze.png', 'image/png', '\x89PNG\r\n\x1a\n3'),
      fileOf('plan.pdf', 'application/pdf', '%PDF-1'),
      fileOf('rechnung.txt', 'text/plain', 'Rechnung 4711\nGesamtbetrag: 119,00 EUR\nZahlbar bis 15.3.2027'),
    ].map((file) => prepareAsset(file, readPdf as never)),
  );
};

/** Random projects name elements that aren't there. */
const sound = (root: BoardDocument) => validateBoardTree(withoutLostReferences(root));

/** 4,000 elements, and 50 MB of files. */
function fullProject(): BoardDocument {
  const root = sound(randomProject(2, 3990));
  const photos = Array.from({ length: 10 }, (_, at) =>
    fileOf(`foto-${at}.png`, 'image/png', `${at}`.repeat(5_000_000)),
  );
  return validateBoardTree({
    ...root,
    nodes: [...root.nodes, ...photos.map(({ id }) => createNode('image', 0, 0, { assetId: id }))],
    assets: { ...root.assets, ...Object.fromEntries(photos.map((photo) => [photo.id, photo])) },
  });
}

/** Projects in which a life begins. */
export const STARTS: Readonly<Record<string, (chance: Chance) => BoardDocument>> = {
  empty: () => boardOf('home', []),
  template: (chance) => boardFromTemplate(chance.pick(BOARD_TEMPLATE_IDS), 'de'),
  random: () => sound(randomProject(5, 20)),
  old: () => graphToBoardTree(structuredClone(december.graph)),
  rich: () => sound(richProject()),
  full: fullProject,
};
