import { type LocalizedText, textForLocale } from '../../base/languages';
import { hasSameBoards } from '../../model/board/all-boards/same-boards';
import type { BoardDocument } from '../../model/board/types';
import { pageLocale } from '../../shell/language/page-locale';
import { offerUndo, offerWayBack } from '../../ui/notices/offer-undo';
import { dockedPage } from '../camera/map-pages';
import { openPage } from '../camera/move-camera';
import type { MapHandle } from '../state/map-handle';
import type { MapSettings } from '../state/map-state';
import { select } from '../state/selector';
import { hush, say } from './say';
import { changeSettings } from './settings';

interface Offer {
  settings: Partial<MapSettings>;
  /** The project after the change that belongs to the offer; another one ends it. */
  root: unknown;
  changedRoot: boolean;
  /** The page on which it happened. */
  pageId: string;
  closeNotice?: () => void;
}

const offers = new WeakMap<MapHandle, Offer>();

/**
 * Offers to take back what has just been done: gives `settings` their former values again, and takes back the change of
 * the project since `before`. Call it after both, and before the map turns to another page. The next change of the
 * project ends the offer. Without any change it only says the text: undo would take back an earlier one.
 */
export function offerLocalUndo(
  map: MapHandle,
  text: LocalizedText | string,
  settings: Partial<MapSettings>,
  before: BoardDocument = map.host().getRoot(),
): void {
  const root = map.host().getRoot();
  const changedRoot = !hasSameBoards(before, root);
  endOffer(map);
  if (!changedRoot && Object.keys(settings).length === 0) {
    if (typeof text !== 'string' && !map.host().practice) say(text);
    return;
  }
  const offer: Offer = { settings, root, changedRoot, pageId: select(map, dockedPage).id };
  offers.set(map, offer);
  map.store.setState({ undoAvailable: true });
  // In the tutorial, a notice would cover the card with the instructions.
  if (map.host().practice) return;
  const offerBack = changedRoot ? offerUndo : offerWayBack;
  offer.closeNotice = offerBack(typeof text === 'string' ? text : textForLocale(text, pageLocale()), () => {
    // It undoes this change and no other one.
    if (offers.get(map) === offer) undoLocal(map);
  });
}

function endOffer(map: MapHandle): void {
  offers.get(map)?.closeNotice?.();
  offers.delete(map);
  map.store.setState({ undoAvailable: false });
}

/** Removes an offer that no longer applies. Called after each change of the project. */
export function endStaleOffer(map: MapHandle): void {
  const offer = offers.get(map);
  if (!offer || offer.root === map.host().getRoot()) return;
  endOffer(map);
}

/** Undoes the offered change, or else the last step of the project. */
export function undoLocal(map: MapHandle): void {
  endStaleOffer(map);
  const offer = offers.get(map);
  endOffer(map);
  map.store.setState({ selection: [] });
  hush();
  if (offer) changeSettings(map, offer.settings);
  if (!offer || offer.changedRoot) map.host().onUndo();
  if (offer) openPage(map, offer.pageId);
}
