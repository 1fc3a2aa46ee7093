import { expect, test } from 'vitest';
import { filesWith } from './source-files';

interface Fact {
  /** The function that answers for it. */
  ask: string;
  /** How code looks that reads or writes the stored fields themselves. */
  fields: RegExp;
  /** A folder in which every file may. */
  home?: string;
  /** The other files that may, from `src` on: the function, what it is made of, and forms that show the fields one by one. */
  known: readonly string[];
}

/** Facts that are stored in several fields or records: whoever reads one of these would know only a part. */
const FACTS: Readonly<Record<string, Fact>> = {
  'what something costs, and whether it is paid': {
    ask: 'priceOf` or `isPaid',
    // Also `{ finance }`, but no table with a row for the finances. The record of a payment repeats what was read in its file.
    fields:
      /[.,{]\s*finance\b(?!:)|\brecord\??\.(?:amount|currency|direction|paid)\b|\{[^{}]*\b(?:amount|paid)\b[^{}]*\} = (?:\w+\.)?record\b/,
    known: [
      'model/collection/derived-records.ts',
      'model/edit/describe-element.ts',
      'model/element/marks.ts',
      'model/element/price.ts',
      'model/element/standard-record.ts',
      'model/intake/derive-record.ts',
      'ui/records/record-fields.ts',
    ],
  },
  // A card gets its element with the name that it shows.
  'what an element is called': {
    ask: 'shownName` or `formName',
    fields: /\bnode\??\.text\b/,
    home: 'model/',
    known: [
      'elements/editor/editor-screen.tsx',
      'elements/editor/panels/source-picker.tsx',
      'mainmap/line/cards/editor/content-card.tsx',
      'pieces/element-looks/machines.tsx',
      'pieces/map-widgets.tsx',
      'readers/sources/source-fields.tsx',
      'readers/sources/source-order-editor.tsx',
      'readers/sources/source-order-view.tsx',
      'studio/core/projects/add-tool-outputs.ts',
      'studio/core/projects/read-project.ts',
      'studio/picture/card-marks.ts',
      'ui/cards/drawn-cards.tsx',
      'ui/cards/file-cards.tsx',
      'ui/cards/list-card.tsx',
      'ui/cards/map-cards.tsx',
      'ui/cards/media-cards.tsx',
      'ui/cards/node-card.tsx',
      'ui/cards/pack-art.tsx',
      'ui/cards/task-card.tsx',
      'ui/cards/text-cards.tsx',
      'ui/notices/refusal-text.ts',
      'ui/use-reminder.ts',
      'workspace/time/agenda/agenda-form.tsx',
    ],
  },
  // The compiler lets nobody show these texts without a function that knows the others, too.
  'what an element says': {
    ask: 'textBelowName`, `ownTextBelowName` or `formText',
    fields: /\bstoredTexts\(/,
    home: 'model/',
    known: [
      'elements/editor/panels/use-long-text.ts',
      'readers/sources/source-details.tsx',
      'readers/sources/source-order-editor.tsx',
      'studio/core/adding/additions.ts',
      'studio/picture/card-marks.ts',
      'ui/cards/card-content.ts',
      'ui/cards/list-card.tsx',
      'ui/cards/text-cards.tsx',
      'ui/records/entry-forms.tsx',
    ],
  },
  'by which words an element is found': {
    ask: 'searchWords',
    fields: /\bsearchForm\([^;]*\bnode\b/,
    known: [],
  },
  'what is changed in an element, and whether it is done': {
    ask: 'editElement` or `editOrTick',
    // A board that is copied with other nodes, or a node that is changed as only the app itself does it.
    fields: /\.\.\.[^{},]+,[^{}]*(?<!\.)\bnodes\b *[:,}]|\bpatched\([^{}]*\{[^{}]*\bnodes\b|\badjustNode\b/,
    home: 'model/',
    known: [
      'mainmap/onboarding/practice-board.ts',
      'mainmap/onboarding/practice-project.ts',
      'pieces/samples/sample-project.ts',
      'shell/files/embed-builtin-assets.ts',
      'studio/canvas/bars/minimap.tsx',
      'studio/core/projects/read-project.ts',
      'studio/core/undo/align-versions.ts',
      'studio/picture/picture-layout.ts',
    ],
  },
  // What is open above a page goes through `useOverlayStack`, which follows the elements by itself.
  'where an element lies that a screen has kept': {
    ask: 'useElementState` or `followRefs',
    fields:
      /\buse(?:State|Ref)(?:<[^;(]*\b(?:Element(?:Ref|Key|Entry|TreeItem)|DatedEntry|SourceOrderEntry|MapItem|Work)\b|\((?![^;]*lastingKey)[^;]*\b(?:entryRef|elementKey)\()/,
    home: 'model/',
    known: [
      'elements/editor/editor-screen.tsx',
      'elements/shelf/shelf-list.tsx',
      'elements/uninstall/uninstall-dialog.tsx',
      'mainmap/standard/standard-order-screen.tsx',
      'readers/desk/selection/use-selection-focus.ts',
      'readers/sources/source-order-view.tsx',
      'workspace/navigation/use-works.ts',
      'workspace/order-table/gestures/use-key-moves.ts',
      'workspace/order-table/use-tile-focus.ts',
    ],
  },
  'what the device keeps about an element': {
    ask: 'prepareStorageKey` or `lastingItemId',
    // A storage key that names an element. Those of the main map begin with a colon.
    fields:
      /`korvo[^`]*\$\{[^}]*(?:\b(?:boardId|nodeId|elementKey|lastingKey)\b|\.key\b)|`:[a-z-]+:\$\{[^}]*\b(?:nodeId|itemId|(?:node|item)\.id)\b/,
    home: 'model/',
    // How far the list of what lies in an element was scrolled.
    known: ['elements/personal/scoped-list.tsx'],
  },
  // The compiler lets nobody show the dates of an element without this function. It doesn't notice who asks if there is one.
  'when an element takes place': {
    ask: 'entryOn',
    fields: /\bstoredDates?\(|!node\.(?:start|end|moment)\b/,
    home: 'model/',
    known: [
      'opened/stated-facts.tsx',
      'pieces/element-looks/cards.tsx',
      'readers/sources/event-time.tsx',
      'readers/sources/source-order-editor.tsx',
      'ui/reminder-time-field.tsx',
    ],
  },
  'what others see of the public page': {
    ask: 'publicBoard',
    fields: /\bpublicMapId\b/,
    home: 'model/',
    known: ['mainmap/controls/destinations.ts', 'mainmap/controls/place-bar.tsx'],
  },
  'what is deleted': {
    ask: 'removeNodesEverywhere',
    // A board keeps only some of its elements.
    fields: /\bnodes: [\w.]*\bnodes\.filter\(|\bnodes: mapEntries\([^;]*\? null|\bwithoutNodes\(/,
    known: ['model/edit/removing/remove-nodes.ts', 'model/map/for-others.ts'],
  },
  'where something new lies': {
    ask: 'placeNode',
    // Something is added to the elements of a board.
    fields: /\[\.\.\.[\w.]*\bnodes,|, \.\.\.[\w.]*\bnodes\]|\bnodes\.(concat|push|toSpliced|unshift)\(/,
    known: [
      'mainmap/onboarding/practice-project.ts',
      'model/board/add-sub-map.ts',
      'model/board/ink-on-cards.ts',
      // These put something on the board of the main map that the person sees.
      'model/canvas/add-annotation.ts',
      'model/catalogue-import/website-element.ts',
      'model/map/device-app.ts',
      'model/edit/definition-nodes.ts',
      'model/edit/placing/distant-cards.ts',
      'model/edit/placing/place-node.ts',
      'model/edit/placing/storage.ts',
      'model/map/profile-items.ts',
      'model/script/place-added.ts',
      'pieces/samples/sample-project.ts',
    ],
  },
};

test.each(Object.entries(FACTS))('%s is asked of one function', (_, { ask, fields, home, known }) => {
  const readers = filesWith(fields).filter((path) => !home || !path.startsWith(home));
  expect(readers, `Others ask \`${ask}\`.`).toEqual([...known].sort());
});
