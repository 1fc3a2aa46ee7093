import { growWithText } from './fields/growing-texts';
import { tellCutPastes } from './fields/tell-cut-pastes';
import { refuseStrayFiles } from './files/stray-files';

/** What holds on the whole page, but isn't needed before somebody writes a long text, pastes one or drops a file. */
export function startLateRules(signal: AbortSignal): void {
  growWithText(signal);
  tellCutPastes(signal);
  refuseStrayFiles(signal);
}
