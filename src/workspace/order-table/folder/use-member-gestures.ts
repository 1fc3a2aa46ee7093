import { type KeyboardEvent, type RefObject, useRef } from 'react';
import type { ElementKey } from '../../../model/records/element-ref';
import { usePinch } from '../../../ui/gestures/pinch';
import { usePressHold } from '../../../ui/gestures/press-hold';
import { PRESS_LIMITS } from '../../../ui/gestures/press-limits';
import { useTapDetector } from './tile-taps';

interface MemberGestures {
  view: RefObject<HTMLElement | null>;
  /** The folder whose members are shown. */
  folder: ElementKey;
  enabled: boolean;
  /** On the table of a packet, one finger opens elements and two close the folder. */
  isPacket: boolean;
  onTap(tile: HTMLElement, side: 'above' | 'below'): void;
  onHold(tile: HTMLElement): void;
  onPinch(): void;
}

/** A pinch closes the folder when the distance between the fingers falls below this share. */
const CLOSING = { share: 0.73, distance: 16 };

/**
 * Touch and key handlers for the members of an open folder: returns attributes for the tiles and for their container.
 */
export function useMemberGestures({ view, folder, enabled, isPacket, onTap, onHold, onPinch }: MemberGestures) {
  const taps = useTapDetector(view, folder, enabled, ({ tile, side }) => onTap(tile, side));
  const hold = usePressHold({
    ...PRESS_LIMITS.folderMember,
    disabled: !enabled,
    onHold({ element }) {
      taps.current?.cancel();
      onHold(element);
    },
  });

  const left = useRef(1);
  const pinch = {
    start() {
      taps.current?.cancel();
      left.current = 1;
      return true;
    },
    move({ distance }: { distance: number }, _: unknown, ratio: number) {
      if (distance > CLOSING.distance) left.current = ratio;
    },
    end(isClosing: boolean) {
      if (isClosing && left.current < CLOSING.share) onPinch();
    },
  };
  usePinch(view, pinch, { disabled: !enabled || !isPacket });

  const onKeyDown = (event: KeyboardEvent) => {
    const tile = (event.target as Element).closest<HTMLElement>('[data-order-tile]');
    if (event.key !== 'Enter' || !tile || !enabled || !isPacket) return;
    event.preventDefault();
    onTap(tile, 'below');
  };
  return { hold, onKeyDown };
}
