/*
 * Answers the window's back event with one step back on the map, and marks the request as handled
 * only if that step closed or left something.
 */
import { useEffect } from 'react';
import type { BackRequest } from '../../ui/overlay/layers';
import { useMap } from '../state/map-context';
import { stepBack } from './back-steps';

/** Handles the device's back button unless something above the map has handled it. */
export function useBack(): void {
  const map = useMap();
  useEffect(() => {
    const answer = (event: Event) => {
      const request = (event as CustomEvent<BackRequest | null>).detail;
      const { interactive } = map.host();
      // stepBack stands last because it changes the map, so the other conditions must be settled
      // before it runs.
      if (event.defaultPrevented || request?.handled || !interactive || !stepBack(map)) return;
      if (request) request.handled = true;
    };
    window.addEventListener('plexa-back', answer);
    return () => window.removeEventListener('plexa-back', answer);
  }, [map]);
}
