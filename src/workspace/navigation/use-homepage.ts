import { useEffect, useEffectEvent } from 'react';
import { readStoredText, writeStoredText } from '../../shell/stored';
import { changeProject } from '../../ui/change-project';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { scopeOf } from './open-project';

/** The pause in milliseconds after which the first picture is complete. */
const FIRST_PICTURE = 1000;

type Project = Pick<TilesViewProps, 'rootBoard' | 'getRoot' | 'onDocumentChange' | 'interactive'>;

/** Adds the maker's site to a new project, once. */
export function useHomepage({ rootBoard, interactive, ...project }: Project): void {
  const key = `${scopeOf(rootBoard.id)}:homepage-v1`;
  const add = useEffectEvent(async () => {
    const { ensureHomepageElement } = await import('../../model/catalogue-import/homepage-element');
    let stored: Promise<void> | undefined;
    changeProject(project, ensureHomepageElement, {
      undoKey: 'join',
      onSaving(promise) {
        stored = promise;
      },
    });
    if (!stored) return;
    // Only remembered when it is saved, or a failed save would lose it for good.
    await stored;
    writeStoredText(key, '1');
  });
  useEffect(() => {
    if (!interactive || readStoredText(key)) return;
    const timer = setTimeout(() => void add().catch(() => {}), FIRST_PICTURE);
    return () => clearTimeout(timer);
  }, [interactive, key]);
}
