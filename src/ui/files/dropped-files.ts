import { type RefObject, useEffect, useEffectEvent } from 'react';

export const hasFiles = ({ dataTransfer }: DragEvent): boolean => !!dataTransfer?.types.includes('Files');

const isInTopDialog = (element: Element): boolean =>
  [...document.querySelectorAll('dialog:modal')].at(-1)?.contains(element) ?? true;

/** Files may be dropped anywhere on the page of an upload button, as long as that can be pressed. */
export function useDroppedFiles(button: RefObject<HTMLElement | null>, take: (files: readonly File[]) => void): void {
  const accept = useEffectEvent((event: DragEvent) => {
    const canPress = button.current && !button.current.closest('[inert]') && isInTopDialog(button.current);
    if (!hasFiles(event) || !canPress) return;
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
