import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { ElementKey } from '../../model/records/element-ref';
import type { TableScreen } from './gestures/table-screen';

interface TileFocusOptions {
  screen: RefObject<TableScreen | null>;
  /** The tile that is focused when the table opens. */
  initialKey: ElementKey | undefined;
  /** The open folder, whose tile gets the focus again when the folder closes. */
  openFolder: ElementKey | undefined;
  preview: boolean;
}

/** Keeps the focus on the tile that the person is working with. */
export function useTileFocus({ screen, initialKey, openFolder, preview }: TileFocusOptions) {
  /** The tile that was focused or tapped last. */
  const lastTile = useRef<ElementKey>(undefined);
  const focusTile = (key: ElementKey | undefined) => {
    if (key === undefined) return;
    lastTile.current = key;
    screen.current!.focus(key);
  };
  /** Also scrolls to the tile. */
  const showTile = (key: ElementKey | undefined) => {
    focusTile(key);
    if (key !== undefined) screen.current!.reveal(key);
  };

  const showFirst = useEffectEvent((key: ElementKey | undefined) => {
    if (key === undefined) return;
    screen.current!.reveal(key);
    // The focus has no ring for touch. Who comes from a search must see which of the tiles it is.
    screen.current!.tile(key)?.toggleAttribute('data-sought', true);
    // The person may have pressed a button at the foot of the page while the table was loading.
    if (!document.activeElement?.matches('.k-bars button')) focusTile(key);
  });
  useLayoutEffect(() => {
    if (!preview) showFirst(initialKey);
  }, [initialKey, preview]);

  // The tile is focused before its folder opens, which returns the focus there. That also works after a reload, or when
  // a dragged tile has opened the folder.
  const focusFolder = useEffectEvent(focusTile);
  useLayoutEffect(() => focusFolder(openFolder), [openFolder]);

  useEffect(() => {
    const { region, markLines, showWhole } = screen.current!;
    const look = ({ target }: Event) => {
      const touched = (target as Element).closest<HTMLElement>('[data-order-position], .korvo-peek');
      if (touched?.matches('.korvo-peek')) return;
      markLines(touched?.dataset.orderPosition, 'data-touched');
      if (touched?.matches(':focus-visible')) showWhole(touched);
    };
    for (const type of ['pointerdown', 'focusin']) region.addEventListener(type, look);
    return () => {
      for (const type of ['pointerdown', 'focusin']) region.removeEventListener(type, look);
    };
  }, [screen]);

  return { lastTile, focusTile, showTile };
}
