import { type LocalizedText, textForLocale } from '../../base/languages';
import type { BoardDocument } from '../../model/board/types';
import { pageLocale } from '../../shell/language/page-locale';
import { offerUndo, offerWayBack } from '../../ui/notices/offer-undo';
import type { Step } from '../../ui/project-access';
import { dockedPage } from '../camera/map-pages';
import { openPage } from '../camera/move-camera';
import type { MapHandle } from '../state/map-handle';
import type { MapSettings } from '../state/map-state';
import { select } from '../state/selector';
import { hush, say } from './say';
import { changeSettings } from './settings';

interface Offer {
  settings: Partial<MapSettings>;
  /** What was changed in the project. */
  step: Step | undefined;
  /** The project after that. Without a step, another one ends the offer. */
  root: BoardDocument;
  /** The page on which it happened. */
  pageId: string;
  closeNotice?: () => void;
}

const offers = new WeakMap<MapHandle, Offer>();

/**
 * Offers to take back what has just been done: gives `settings` their former values again, and takes back the step of the
 * project. Call it after both, and before the map turns to another page. The next step ends the offer.
 * Without any change it only says the text.
 */
export function offerLocalUndo(
  map: MapHandle,
  text: LocalizedText | string,
  settings: Partial<MapSettings>,
  step?: Step,
  more?: string,
): void {
  endOffer(map);
  if (!step && Object.keys(settings).length === 0) {
    if (typeof text !== 'string' && !map.host().practice) say(text);
    return;
  }
  const offer: Offer = { settings, step, root: map.host().getRoot(), pageId: select(map, dockedPage).id };
  offers.set(map, offer);
  map.store.setState({ undoAvailable: true });
  // In the tutorial, a notice would cover the card with the instructions.
  if (map.host().practice) return;
  const said = typeof text === 'string' ? text : textForLocale(text, pageLocale());
  const undo = () => {
    // It undoes this change and no other one.
    if (offers.get(map) === offer) undoLocal(map);
  };
  offer.closeNotice = step ? offerUndo(said, { ...step, undo }, { more }) : offerWayBack(said, undo);
}

function endOffer(map: MapHandle): void {
  offers.get(map)?.closeNotice?.();
  offers.delete(map);
  map.store.setState({ undoAvailable: false });
}

/** Removes an offer that no longer applies. Called after each change of the project. */
export function endStaleOffer(map: MapHandle): void {
  const offer = offers.get(map);
  if (!offer) return;
  // What another window has saved since is no step, and stays.
  if (offer.step ? offer.step.isLast() : offer.root === map.host().getRoot()) return;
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
  if (offer) offer.step?.undo();
  else map.host().onUndo();
  if (offer) openPage(map, offer.pageId);
}
