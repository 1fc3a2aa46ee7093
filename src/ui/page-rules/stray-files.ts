import { hasFiles } from '../files/dropped-files';

/** Browsers would show a file in place of the whole app when it is dropped where nothing takes it. */
export function refuseStrayFiles(signal: AbortSignal): void {
  const refuse = (event: DragEvent): void => {
    const isField = event.target instanceof HTMLInputElement && event.target.type === 'file';
    if (!hasFiles(event) || event.defaultPrevented || isField) return;
    event.preventDefault();
    event.dataTransfer!.dropEffect = 'none';
  };
  window.addEventListener('dragover', refuse, { signal });
  window.addEventListener('drop', refuse, { signal });
}
