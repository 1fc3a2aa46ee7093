import { utcText } from '../../../base/dates';
import { localizedText } from '../../../base/languages';
import { SITE_ORIGIN } from '../../../content/settings';
import { createNode } from '../../../model/board/create';
import type { BoardNode } from '../../../model/board/types';
import { keepMagazine, MAGAZINE_ITEM } from '../../../model/catalogue-import/keep-magazine';
import { type Draft, onRoot } from '../../../model/edit/edit-root';
import { placeNode } from '../../../model/edit/placing/place-node';
import { followRefs } from '../../../model/element/kept-refs';
import { systemItemIcon } from '../../../model/pictures/system-tiles';
import { fullAddress } from '../../../model/public-map/entry-link';
import { entryImage } from '../../../model/public-map/entry-tree';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../../model/records/element-presentation';
import type { ElementRef } from '../../../model/records/element-ref';
import { scheduleElement } from '../../../model/time/schedule-element';
import { changeProject } from '../../../ui/change-project';
import { type MapItem, refOfItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { sayWhenStored } from '../say';
import { closedLine } from '../view-steps';

const NEEDS_ANDROID = localizedText(
  'Termin gespeichert; Benachrichtigungen benötigen Android.',
  'Date saved; notifications require Android.',
  'Date enregistrée ; les notifications nécessitent Android.',
  'حُفظ الموعد؛ تتطلب الإشعارات نظام أندرويد.',
  'Tarih kaydedildi; bildirimler Android gerektirir.',
  'Fecha guardada; las notificaciones requieren Android.',
);

/** Asks when to remind of an item. */
export function openReminderDialog({ store }: MapHandle, item: MapItem): void {
  store.setState({ ...closedLine, toolPanel: null, selection: [], reminderItem: item });
}

export const closeReminderDialog = ({ store }: MapHandle): void => store.setState({ reminderItem: null });

/**
 * Gives the item's element a time. What is no element yet becomes one on the board on show. `reminds` says whether this
 * device will; the app on another one may do so, too. Returns whether the project took the change.
 */
export function scheduleItem(map: MapHandle, item: MapItem, time: number, reminds: boolean): boolean {
  const boardId = map.host().board.id;
  const schedule = onRoot((draft) => {
    const { nodeId, boardId: on } = elementOf(draft, item, boardId);
    const isOn = reminds || !!draft.find({ boardId: on, nodeId })?.node.reminderEnabled;
    draft.replaceRoot(scheduleElement(draft.root, nodeId, utcText(time), isOn, on));
  });
  return changeProject(map.host(), schedule, reminds ? {} : { onSaving: sayWhenStored(NEEDS_ANDROID) }) !== undefined;
}

function elementOf(draft: Draft, item: MapItem, boardId: string): ElementRef {
  const ref = refOfItem(item);
  if (ref) return followRefs(draft.root, ref);
  return item.id === MAGAZINE_ITEM ? keepMagazine(draft) : placeNode(draft, nodeFor(item), { boardId });
}

/** An element that leads to an app, to a part of the map or to something public. */
function nodeFor(item: MapItem): BoardNode {
  const { id, title, motif, deviceApp, nativeFunction, publicElement } = item;
  const { body = '', url = '' } = publicElement ?? {};
  const picture = publicElement ? entryImage(publicElement) : systemItemIcon(item);
  const previewImage = picture && new URL(picture, SITE_ORIGIN).href;
  return createNode('link', 0, 0, {
    text: title,
    customElement: true,
    elementPresentation: {
      ...DEFAULT_ELEMENT_PRESENTATION,
      ...(deviceApp ? { devicePackage: deviceApp.package, previewImage: deviceApp.icon } : { motif, previewImage }),
      ...(nativeFunction && { nativeFunction }),
    },
    ...(publicElement ? { body, url: fullAddress(url) } : !deviceApp && { source: `korvo-system:${id}` }),
  });
}
