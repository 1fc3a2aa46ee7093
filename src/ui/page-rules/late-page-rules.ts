import { tellMissedChanges } from '../../shell/missed-changes';
import { growWithText } from './growing-texts';
import { nameMissingFields } from './name-missing-fields';
import { refuseStrayFiles } from './stray-files';
import { tellCutPastes } from './tell-cut-pastes';

/** What holds on the whole page, but isn't needed before somebody writes, pastes a text, sends a form, drops a file or leaves. */
export function startLateRules(signal: AbortSignal): void {
  growWithText(signal);
  nameMissingFields(signal);
  tellCutPastes(signal);
  refuseStrayFiles(signal);
  tellMissedChanges(signal);
}
