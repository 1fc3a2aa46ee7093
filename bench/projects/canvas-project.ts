import { createBoard, createEdge, createNode } from '../../src/model/board/create';
import type { BoardDocument, BoardStroke, NodeKind } from '../../src/model/board/types';
import { validateBoardTree } from '../../src/model/board/validate-tree';
import { EDGE_STYLES } from '../../src/model/board/vocabulary';
import { takePhotos } from './table-photos';

const COLUMNS = 20;
const CARDS = 200;
const PHOTOS = 20;
const LINES = 1000;
/** A few less than fit, so that more can be drawn. */
const STROKES = 990;
const POINTS = 100;
const STEP = { x: 320, y: 260 };
const KINDS: readonly NodeKind[] = ['note', 'task', 'list', 'quote', 'shape'];

/** Every second row of the left half, so that cards of both kinds are in sight when texts can be read. */
const isGrouped = (at: number) => at % COLUMNS < COLUMNS / 2 && Math.floor(at / COLUMNS) % 2 === 1;

/** A project whose board is as full as it can be: cards, photos, labelled connections and handwriting. */
export async function canvasProject(): Promise<BoardDocument> {
  const photos = await takePhotos();
  const assets = Object.fromEntries(
    photos.slice(0, PHOTOS).map((src, at) => {
      const id = `photo-${at}`;
      return [id, { id, name: `Foto ${at}`, mime: 'image/jpeg', src }];
    }),
  );
  const ids = Object.keys(assets);
  const nodes = Array.from({ length: CARDS }, (_, at) => {
    const photo = at % (CARDS / PHOTOS) === 0 ? ids[(at / (CARDS / PHOTOS)) % ids.length]! : '';
    const place = { x: (at % COLUMNS) * STEP.x, y: Math.floor(at / COLUMNS) * STEP.y };
    return createNode(photo ? 'image' : KINDS[at % KINDS.length]!, place.x, place.y, {
      id: `card-${at}`,
      text: `Karte ${at}`,
      body: photo ? '' : 'Ein Satz, wie man ihn sich auf einer Karte notiert.',
      assetId: photo,
      shadow: 'soft',
      // Dragging one of these 50 cards moves them all.
      group: isGrouped(at) ? 'fifty' : '',
    });
  });
  const edges = Array.from({ length: LINES }, (_, at) =>
    createEdge(`card-${at % CARDS}`, `card-${(at * 7 + 1 + Math.floor(at / CARDS)) % CARDS}`, {
      id: `line-${at}`,
      label: `Verbindung ${at}`,
      style: EDGE_STYLES[at % EDGE_STYLES.length]!,
    }),
  );
  return validateBoardTree({ ...createBoard('Volle Fläche'), id: 'full-canvas', nodes, edges, strokes: ink(), assets });
}

const NOTE_COLUMNS = 10;

/** A board as many people have it: 200 notes with two connections each, nothing else. All fit on a phone's screen. */
export function notesProject(): BoardDocument {
  const nodes = Array.from({ length: CARDS }, (_, at) =>
    createNode('note', (at % NOTE_COLUMNS) * 265, Math.floor(at / NOTE_COLUMNS) * 210, {
      id: `note-${at}`,
      text: `Notiz ${at}`,
    }),
  );
  const edges = Array.from({ length: 2 * CARDS }, (_, at) =>
    createEdge(`note-${at % CARDS}`, `note-${(at * 7 + 1 + Math.floor(at / CARDS)) % CARDS}`, { id: `line-${at}` }),
  );
  return validateBoardTree({ ...createBoard('Notizen'), id: 'notes', nodes, edges });
}

const ink = (): BoardStroke[] =>
  Array.from({ length: STROKES }, (_, at) => ({
    id: `ink-${at}`,
    color: '#203f35',
    width: 4,
    opacity: 1,
    brush: 'pen' as const,
    points: Array.from({ length: POINTS }, (_, point) => ({
      x: (at % 40) * 160 + point * 2,
      y: Math.floor(at / 40) * 100 + 30 * Math.sin(point / 5 + at),
    })),
  }));
