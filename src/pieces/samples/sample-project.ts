/*
 * Builds the demo board shown on the sample page and tells whether a stored board still has its
 * elements. The packaged files, a photo and a tune are gathered first and turned into assets, then
 * the rows of ELEMENTS become nodes on a grid, the nodes and edges of sampleFunctions join them,
 * and the whole passes through validateBoardTree. Rows refer to assets and to the submap by plain
 * string ids, so those ids must agree with the keys set in sampleProject. The check reads the same
 * ELEMENTS list, so a new row also changes which stored boards count as complete.
 */
import { once } from '../../base/memoize';
import { CARD_PALETTES } from '../../content/looks/card-palettes';
import { STYLE_PRESETS } from '../../content/looks/card-styles';
import { createBoard, createNode } from '../../model/board/create';
import type { BoardAsset, BoardDocument, BoardNode, NodeKind } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import { readFileAsset } from '../../model/files/board-asset';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../model/records/element-presentation';
import { DEFAULT_STUDIO_STYLE, type StudioLayer } from '../../model/records/studio-style';
import { resolveAssetUrl } from '../../shell/files/assets';
import river from '../../testing/river.webm?url';
import { playTune, takePhoto } from '../../testing/sample-files';
import { sampleFunctions } from './sample-functions';

/**
 * Fixed id under which the page looks up its stored project, so the board built here must carry it
 * too.
 */
export const SAMPLE_ID = 'sample';

/** A realistic board with every kind of element, and with files as large as phones create them. */
export const sampleProject = once(async (): Promise<BoardDocument> => {
  // The four files load side by side, and the names on the left follow the order of the array. If
  // one of them fails, the whole build fails.
  const [tram, film, lease, photo] = await Promise.all([
    packaged('/plexa/assets/editorial/mobilitaet.jpg', 'Mit der Bahn.jpg', 'image/jpeg'),
    packaged(river, 'Am Fluss.webm', 'video/webm'),
    packaged('/plexa/assets/editorial/buch.jpg', 'Mietvertrag Lindenstraße.pdf', 'application/pdf'),
    takePhoto(7),
  ]);
  // The keys become asset ids, which the rows name in assetId. The film is therefore stored as
  // river, the id that the video row uses.
  const files = { tram, river: film, lease, photo, tune: playTune() };
  const assets: Record<string, BoardAsset> = {};
  // The id comes after the spread so that the key replaces whatever id readFileAsset returned;
  // otherwise an assetId such as 'tram' would find nothing.
  for (const [id, file] of Object.entries(files)) assets[id] = { ...(await readFileAsset(file)), id };

  // Its id is replaced by 'garden' below, because the map row points to it with submapId 'garden'.
  const garden = createBoard('Garten');
  // Places the rows five to a line, 360 apart across and 280 down. The video has index 7, so it
  // lands at x = 2 * 360 = 720 and y = 1 * 280 = 280. A row inserted in the middle shifts the ones
  // after it.
  const nodes = ELEMENTS.map(([id, kind, fields], index) =>
    createNode(kind, (index % 5) * 360, Math.floor(index / 5) * 280, { id, ...fields }),
  );
  const functions = sampleFunctions();
  // The spread of createBoard comes first, so the fixed id and the collected nodes, edges, assets
  // and maps replace its own values.
  return validateBoardTree({
    ...createBoard('Zuhause'),
    id: SAMPLE_ID,
    nodes: [...nodes, ...functions.nodes],
    edges: functions.edges,
    assets,
    maps: [{ ...garden, id: 'garden' }],
  });
});

/** Whether the project contains everything that the page needs. */
export function isSampleProject({ nodes }: BoardDocument): boolean {
  // Only node ids are compared. A board with edited, moved or additional nodes still passes, while
  // a single missing id makes the result false. This needs sampleFunctions to give the same ids on
  // each call.
  const ids = new Set(nodes.map(({ id }) => id));
  return [...ELEMENTS.map(([id]) => id), ...sampleFunctions().nodes.map(({ id }) => id)].every((id) => ids.has(id));
}

/**
 * The name and type of the file come from the arguments, not from the address or the answer.
 */
async function packaged(path: string, name: string, type: string): Promise<File> {
  const answer = await fetch(resolveAssetUrl(path));
  return new File([await answer.blob()], name, { type });
}

const { paper } = STYLE_PRESETS;
/**
 * Rows spread a palette or style first, so a field written after it in the row wins.
 */
const { apricot, citron, frost, graphite, lilac, mint } = CARD_PALETTES;

/**
 * Starting values for a studio layer. The layers of the poster spread this first and then set
 * their own id and whatever differs.
 */
const LAYER: StudioLayer = {
  id: '',
  kind: 'text',
  value: '',
  x: 50,
  y: 50,
  size: 24,
  rotate: 0,
  opacity: 100,
  color: '#ffffff',
  shape: 'circle',
};

/**
 * The id is separate from the kind, since several rows share a kind: 'concept' and 'pack' are
 * notes, 'photo' and 'poster' are images. Ids must stay unique, and renaming one makes boards
 * stored under the old id fail isSampleProject.
 */
const ELEMENTS: readonly [id: string, kind: NodeKind, fields: Partial<BoardNode>][] = [
  [
    'note',
    'note',
    {
      ...apricot,
      text: 'Kartoffeln vorkeimen',
      body: 'Eierkarton, heller Platz, kühl. Ab Mitte Februar.',
      tags: 'garten, februar',
    },
  ],
  [
    'text',
    'text',
    {
      ...paper,
      text: 'Warum der Balkon nach Osten zeigt',
      body: 'Die Sonne kommt um sieben und ist mittags fort. Salat mag das, Tomaten nicht.',
    },
  ],
  ['quote', 'quote', { ...lilac, text: '„Das Meer kommt nicht zurück, es war nie weg.“' }],
  [
    'task',
    'task',
    {
      ...paper,
      text: 'Miete überweisen',
      body: 'Dauerauftrag ab Februar anpassen.',
      start: '2026-12-28',
      end: '2026-12-31',
    },
  ],
  ['list', 'list', { ...mint, text: 'Samstag, Markt', body: '[x]Brot\n\nMilch\nLauch und Möhren' }],
  [
    'table',
    'table',
    {
      ...paper,
      w: 480,
      body: 'Topf|Sorte|Erde|Gießen\nLinks|Schnittlauch|Kräuter|Mo, Do\nMitte|Minze|Garten|täglich\nRechts|Basilikum|Kräuter|von unten',
    },
  ],
  ['image', 'image', { ...paper, text: 'Mit der Bahn nach Lüneburg', assetId: 'tram' }],
  ['video', 'video', { ...paper, text: 'Am Fluss', assetId: 'river' }],
  ['audio', 'audio', { ...frost, text: 'Omas Lied, von ihr gesummt', assetId: 'tune' }],
  ['file', 'file', { ...paper, text: 'Mietvertrag Lindenstraße.pdf', assetId: 'lease' }],
  [
    'link',
    'link',
    {
      ...frost,
      text: 'Gezeiten in Cascais',
      body: 'Für den Strandtag am 14. März.',
      url: 'https://gezeiten.example/cascais',
    },
  ],
  ['code', 'code', { ...graphite, text: 'soll = 2400 / 6', body: 'ist = 380\nprint(soll - ist)' }],
  ['map', 'map', { ...paper, text: 'Garten', submapId: 'garden' }],
  ['concept', 'note', { ...citron, officialDefinitionId: 'ruv-metamodel-v1:rueckkopplung', definitionLocale: 0 }],
  ['frame', 'frame', { text: 'Diese Woche' }],
  ['shape', 'shape', { shape: 'leaf', fill: '#d5e3cc', stroke: '#52796a', strokeWidth: 2, text: 'Erst die Kräuter' }],
  ['symbol', 'symbol', { symbol: '❦', color: '#8a4f22' }],
  ['swatch', 'swatch', { fill: '#7f9c8c', color: '#10211a', text: 'Flur, zweiter Anstrich' }],
  ['photo', 'image', { ...paper, text: 'Harz im Oktober', assetId: 'photo', shape: 'heart' }],
  [
    'pack',
    'note',
    {
      text: 'Dahlien teilen',
      body: 'Im März, wenn die Augen zu sehen sind.',
      symbol: '✿',
      elementPresentation: {
        ...DEFAULT_ELEMENT_PRESENTATION,
        studio: {
          type: 'note',
          iconUrl: '',
          style: { ...DEFAULT_STUDIO_STYLE, showLabel: true, iconShape: 'circle' },
          layers: [],
        },
      },
    },
  ],
  [
    'poster',
    'image',
    {
      text: 'Lüneburg, 9. Mai',
      body: 'Hin mit dem Zug um 8:57, zurück am Abend.',
      assetId: 'tram',
      url: 'https://bahn.example/fahrt',
      elementPresentation: {
        ...DEFAULT_ELEMENT_PRESENTATION,
        studio: {
          type: 'image',
          iconUrl: '',
          style: { ...DEFAULT_STUDIO_STYLE, font: 'serif', overlay: 80, animation: 'breathe' },
          layers: [
            { ...LAYER, id: 'sun', kind: 'shape', color: '#f2b04e', x: 82, y: 16, size: 14 },
            {
              ...LAYER,
              id: 'price',
              kind: 'text',
              value: '49 €',
              x: 82,
              y: 16,
              size: 16,
              rotate: -8,
              color: '#203f35',
            },
          ],
        },
      },
    },
  ],
];
