import { type RefObject, useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { usePinch } from '../gestures/pinch';
import { prefersReducedMotion } from '../media-query';
import { type FoldTransform, fitFoldTransform, pinchFoldTransform } from './fold-transform';
import { createPageCoalescer } from './frame-coalescer';

const FOLDING_TIME = 350;

interface FoldingOptions {
  surface: RefObject<HTMLElement | null>;
  /** Selects the pictures onto which it may fold when it has no target, or that has gone. */
  faces: string;
  target?: Element | null;
  canPinch(): boolean;
  onFolded(): void;
}

/** Lets two fingers draw a surface together, and folds it onto the picture out of which it came. */
export function useFolding({ surface, faces, target, canPinch, onFolded }: FoldingOptions) {
  const [isFolding, setIsFolding] = useState(false);
  const finish = useEffectEvent(onFolded);
  const giveFocusBack = useFocusBehind(target);
  useEffect(() => {
    if (!isFolding) return;
    const element = surface.current!;
    giveFocusBack();
    const face = prefersReducedMotion() ? undefined : findFace(faces, target);
    if (!face) {
      finish();
      return;
    }
    layOnto(element, face);
    const timer = setTimeout(() => finish(), FOLDING_TIME);
    return () => clearTimeout(timer);
  }, [isFolding, surface, faces, target, giveFocusBack]);

  const [frames] = useState(() =>
    createPageCoalescer((fold: FoldTransform) => {
      if (surface.current) layFolded(surface.current, fold);
    }),
  );
  usePinch(surface, {
    start() {
      if (isFolding || !canPinch()) return false;
      surface.current!.style.transition = 'none';
      return true;
    },
    move(anchor, current, ratio) {
      if (!prefersReducedMotion()) frames.push(pinchFoldTransform(sizeOf(surface.current!), anchor, current, ratio));
    },
    end(closing) {
      frames.flush();
      const { style } = surface.current!;
      style.transition = '';
      if (closing) setIsFolding(true);
      else style.transform = style.clipPath = '';
    },
  });
  return {
    isFolding,
    fold: () => setIsFolding(true),
    /** Lets the surface, which has just become visible, grow out of its picture. */
    unfold() {
      const face = prefersReducedMotion() ? undefined : findFace(faces, target);
      if (!face) return;
      const element = surface.current!;
      element.style.transition = 'none';
      layOnto(element, face);
      // The browser only animates from a layout that it has computed.
      element.getBoundingClientRect();
      element.style.transition = element.style.transform = element.style.clipPath = '';
    },
  };
}

function layOnto(surface: HTMLElement, face: Element): void {
  const radius = Number.parseFloat(getComputedStyle(face).borderTopLeftRadius) || 0;
  layFolded(surface, fitFoldTransform(sizeOf(surface), face.getBoundingClientRect(), radius));
}

/**
 * Returns a function to be called when the surface closes: the button of the target, else the former focus, is focused
 * when the surface is gone, since nothing behind it can be focused before.
 */
function useFocusBehind(target: Element | null | undefined): () => void {
  const nextFocus = useRef<HTMLElement | null>(null);
  const [opener] = useState(() => document.activeElement as HTMLElement | null);
  useEffect(() => () => queueMicrotask(() => nextFocus.current?.focus({ preventScroll: true })), []);
  return useCallback(() => {
    nextFocus.current = target?.closest('button') ?? opener;
  }, [target, opener]);
}

const sizeOf = ({ offsetWidth: width, offsetHeight: height }: HTMLElement) => ({ width, height });

function layFolded({ style }: HTMLElement, { x, y, scale, insetX, insetY, radius }: FoldTransform): void {
  style.transform = `translate(${x}px, ${y}px) scale(${scale})`;
  style.clipPath = `inset(${insetY}px ${insetX}px round ${radius}px)`;
}

/** The target, else another picture that can be seen. */
function findFace(faces: string, target: Element | null | undefined): Element | undefined {
  const others = () =>
    [...document.querySelectorAll(faces)].find(
      (face) => !face.closest('[inert]') && face.getBoundingClientRect().width > 0,
    );
  const face = target?.isConnected ? target : others();
  if (!face) return undefined;
  const { left, top, right, bottom, width, height } = face.getBoundingClientRect();
  if (width === 0 || height === 0) return undefined;
  const isOutside = right <= 0 || bottom <= 0 || left >= innerWidth || top >= innerHeight;
  if (isOutside) face.scrollIntoView({ block: 'nearest', inline: 'nearest', behavior: 'instant' });
  return face;
}
