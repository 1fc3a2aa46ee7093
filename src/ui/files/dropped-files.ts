import { type RefObject, useEffect, useEffectEvent } from 'react';

const hasFiles = ({ dataTransfer }: DragEvent): boolean => !!dataTransfer?.types.includes('Files');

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

/** Files may be dropped anywhere on the page of an upload button, as long as that can be pressed. */
export function useDroppedFiles(button: RefObject<HTMLElement | null>, take: (files: readonly File[]) => void): void {
  const accept = useEffectEvent((event: DragEvent) => {
    const isCovered = button.current?.closest('[inert]') || document.querySelector('dialog:modal');
    if (!hasFiles(event) || isCovered) return;
    event.preventDefault();
    event.dataTransfer!.dropEffect = 'copy';
    const files = [...event.dataTransfer!.files];
    if (event.type === 'drop' && files.length > 0) take(files);
  });
  useEffect(() => {
    const listening = new AbortController();
    window.addEventListener('dragover', accept, listening);
    window.addEventListener('drop', accept, listening);
    return () => listening.abort();
  }, []);
}
