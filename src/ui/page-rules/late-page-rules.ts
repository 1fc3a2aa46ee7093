import { tellMissedChanges } from '../../shell/missed-changes';
import { growWithText } from './growing-texts';
import { refuseStrayFiles } from './stray-files';
import { tellCutPastes } from './tell-cut-pastes';

/** What holds on the whole page, but isn't needed before somebody writes a long text, pastes one, drops a file or leaves. */
export function startLateRules(signal: AbortSignal): void {
  growWithText(signal);
  tellCutPastes(signal);
  refuseStrayFiles(signal);
  tellMissedChanges(signal);
}
