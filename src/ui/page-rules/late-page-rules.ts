import { tellMissedChanges } from '../../shell/missed-changes';
import { cleanClipboard } from './clean-clipboard';
import { growWithText } from './growing-texts';
import { keepRoomForKeyboard } from './keyboard-room';
import { askAgainForPictures } from './missing-pictures';
import { nameMissingFields } from './name-missing-fields';
import { printWhole } from './print-whole';
import { sendByKeys } from './send-by-keys';
import { showFocused } from './show-focused';
import { refuseStrayFiles } from './stray-files';
import { tellFullFields } from './tell-full-fields';

/** What holds on the whole page as well, but isn't needed before somebody does something there. */
export function startLateRules(signal: AbortSignal): void {
  keepRoomForKeyboard(signal);
  growWithText(signal);
  nameMissingFields(signal);
  tellFullFields(signal);
  cleanClipboard(signal);
  refuseStrayFiles(signal);
  sendByKeys(signal);
  showFocused(signal);
  tellMissedChanges(signal);
  askAgainForPictures(signal);
  printWhole(signal);
}
