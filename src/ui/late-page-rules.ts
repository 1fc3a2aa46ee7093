import { tellCutPastes } from './fields/tell-cut-pastes';
import { refuseStrayFiles } from './files/stray-files';

/** What holds on the whole page, but isn't needed before somebody pastes a text or drops a file. */
export function startLateRules(signal: AbortSignal): void {
  tellCutPastes(signal);
  refuseStrayFiles(signal);
}
