import { type RefObject, useEffect, useEffectEvent } from 'react';

export const hasFiles = ({ dataTransfer }: DragEvent): boolean => !!dataTransfer?.types.includes('Files');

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
