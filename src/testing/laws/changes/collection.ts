import { localTime } from '../../../base/dates';
import { ATLAS_VOLUMES } from '../../../content/library/volumes';
import { INTAKE_ORDERS } from '../../../content/vocabulary/element-vocabulary';
import { PLANES } from '../../../content/vocabulary/planes';
import { catalogueHits } from '../../../model/catalogue/catalogue-index';
import { collectAtlasHit } from '../../../model/catalogue-import/collect-atlas-hit';
import { ensureMagazineElement, scheduleMagazine } from '../../../model/catalogue-import/keep-magazine';
import { importAtlasVolume } from '../../../model/catalogue-import/take-library';
import { addCategoryMember, removeCategoryMember, setPackageParent } from '../../../model/collection/file-elements';
import { ensureIntakeOrder } from '../../../model/collection/intake-orders';
import { moveTopLevelEntry } from '../../../model/collection/top-level-elements';
import { collectionRemovalMode, isInstalledCollection } from '../../../model/edit/collection-state';
import { editRoot } from '../../../model/edit/edit-root';
import { createEditorElement } from '../../../model/editor/editor-element';
import { readEditorLine, setEditorLine, setLineBlockLayout } from '../../../model/editor/editor-line';
import { attachEditorMedia, type MediaMode } from '../../../model/editor/editor-media';
import { setPlaneWallpaper } from '../../../model/editor/plane-wallpaper';
import { membersOf } from '../../../model/element/own';
import { switchContentVersion, takeVersion } from '../../../model/intake/content-versions';
import { deriveRecognizedRecord } from '../../../model/intake/derive-record';
import { addLineToOrder } from '../../../model/lines/line-in-order';
import { exportElementPackage } from '../../../model/packages/export-package';
import { installElementPackage } from '../../../model/packages/install-package';
import { changeCollection, removePackage } from '../../../model/packages/remove-package';
import { parseElementKey } from '../../../model/records/element-ref';
import { functionalRecordOf } from '../../../model/records/functional-workspace';
import { removeElements } from '../../../model/removing/removed-orders';
import { saveSourceOrder } from '../../../model/sources/save-source-order';
import { writeToolResult } from '../../../model/tool-records/write-tool-result';
import type { Changes } from '../hand';

/** What people do in their collection, with works and with what the app offers. */
export const COLLECTION_CHANGES = {
  below: (root, hand) => setPackageParent(root, hand.collected(), hand.pick(null, hand.shelf())),
  join: (root, hand) => addCategoryMember(root, hand.pick(hand.ref(), hand.collected()), hand.shelf()),
  leave(root, hand) {
    const shelf = hand.one(({ record }) => membersOf(record).length > 0);
    const member = hand.pick(undefined, ...membersOf(functionalRecordOf(root, shelf)));
    return member ? removeCategoryMember(root, parseElementKey(member), shelf) : root;
  },
  moveUp: (root, hand) => moveTopLevelEntry(root, hand.collected(), hand.pick(1, -1)),
  intake: (root, hand) => ensureIntakeOrder(root, hand.pick(...INTAKE_ORDERS)),
  unlist(root, hand) {
    const ref = hand.ref();
    return changeCollection(root, ref, collectionRemovalMode(functionalRecordOf(root, ref)));
  },

  // Works and packages
  part: (root, hand) => createEditorElement(root, hand.text(), hand.work(), hand.yes()),
  blocks: (root, hand) => setEditorLine(root, hand.work(), hand.refs()),
  layout(root, hand) {
    const work = hand.work();
    const [block = work] = readEditorLine(root, work);
    return setLineBlockLayout(root, work, block, { height: 120, gap: 8 });
  },
  attach: (root, hand) =>
    attachEditorMedia(root, hand.work(), hand.file().asset, hand.pick<MediaMode>(true, false, 'wallpaper')),
  wallpaper: (root, hand) => setPlaneWallpaper(root, hand.pick(...PLANES), hand.pick(null, hand.file().asset)),
  package(root, hand) {
    const work = hand.work();
    const file: unknown = JSON.parse(JSON.stringify(exportElementPackage(root, work)));
    return installElementPackage(hand.yes() ? removeElements(root, [work], 'keep') : root, file);
  },
  uninstall: (root, hand) =>
    removePackage(
      root,
      hand.one(({ record }) => isInstalledCollection(record)),
    ),
  derive: (root, hand) =>
    deriveRecognizedRecord(
      root,
      hand.one(({ node }) => !!node.assetId),
      hand.pick('finance', 'time'),
    ) ?? root,
  version(root, hand) {
    const ref = hand.one(({ record }) => (record.element?.versions?.length ?? 0) > 1);
    const { versions = [], contentVersion } = functionalRecordOf(root, ref).element ?? {};
    const others = versions.filter(({ id }) => id !== contentVersion);
    return switchContentVersion(root, ref, hand.pick(undefined, ...others)?.id ?? '');
  },
  newVersion(root, hand) {
    const ref = hand.one(({ node }) => !!node.assetId);
    return editRoot(root, (draft) => takeVersion(draft, ref, { ...hand.file(), allowVersionUpdate: true }));
  },
  sourceEvent: (root, hand) =>
    saveSourceOrder(root, {
      title: hand.text(),
      body: 'Was geschah',
      start: hand.day(),
      parent: hand.one(({ record }) => record.sourceOrder?.kind === 'topic'),
      data: { kind: 'event', end: '', participant: 'ich', context: 'hier', level: '', direction: 'open', effect: '' },
    }),
  toolResult: (root, hand) =>
    writeToolResult(root, {
      title: hand.text(),
      body: 'Ergebnis',
      children: [
        { title: 'Teil 1', body: '' },
        { title: 'Teil 2', body: '' },
      ],
      relations: [{ from: '0', to: '1', label: 'dann' }],
    }),
  line: (root, hand) =>
    addLineToOrder(root, { elementId: `a${hand.below(9)}aaaaaaaaaaaaaaa`, title: hand.text(), url: '' }, 'de'),

  // What the app offers
  volume: (root, hand) => importAtlasVolume(root, hand.pick(...ATLAS_VOLUMES)),
  hit: (root, hand) => collectAtlasHit(root, hand.pick(...catalogueHits('de').values()), [], 'de'),
  magazine: (root) => ensureMagazineElement(root),
  readMagazine: (root, hand) =>
    scheduleMagazine(root, new Date(localTime(hand.day(), '08:00')).toISOString(), hand.strip()),
} satisfies Changes;
