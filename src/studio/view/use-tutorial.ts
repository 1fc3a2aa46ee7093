import { useEffect, useState } from 'react';
import { localizedText } from '../../base/languages';
import { useLocale } from '../../shell/language/locale';
import { readStoredText, writeStoredJson, writeStoredText } from '../../shell/stored';
import { closeNotices, showNotice } from '../../ui/notices/notices';
import type { OverlayAnnouncement } from '../../ui/overlay/layers';
import type { ScreenProps } from './use-tiles-props';

const ONBOARDING_STORAGE_KEY = 'korvo_standard_orders_onboarding_v7';
const OFFERED_KEY = 'korvo_map_tutorial_offered';
const NOTICE_ID = 'map-tutorial';

/** Whoever has collected more than this isn't new, even if they have never opened a map. */
const FEW_ELEMENTS = 12;

const OFFER = localizedText(
  'Neu hier? Vier Handgriffe genügen für die Karte.',
  'New here? Four moves are all the map needs.',
  'Première visite ? Quatre gestes suffisent pour la carte.',
  'جديد هنا؟ أربع حركات تكفي للخريطة.',
  'Burada yeni misin? Harita için dört hareket yeter.',
  '¿Es tu primera vez? Al mapa le bastan cuatro gestos.',
);

const closeOffer = () => closeNotices(({ id }) => id === NOTICE_ID);

/** The tutorial of the main map: it is offered once, with the first map, and never starts unasked. */
export function useTutorial(props: ScreenProps) {
  const { p } = useLocale();
  const [isOpen, setOpen] = useState(false);
  const start = () => {
    closeOffer();
    setOpen(true);
  };
  // Above a panel it would cover fields.
  useEffect(() => {
    const look = (event: Event) => {
      if ((event as CustomEvent<OverlayAnnouncement>).detail.active) closeOffer();
    };
    window.addEventListener('korvo-workspace-overlay', look);
    return () => window.removeEventListener('korvo-workspace-overlay', look);
  }, []);
  const offer = () => {
    if (props.getRoot().nodes.length > FEW_ELEMENTS) return;
    if ([ONBOARDING_STORAGE_KEY, OFFERED_KEY].some((key) => readStoredText(key) !== undefined)) return;
    // It would cover the tiles. There is another first time, and the tool in the map's menu.
    if (matchMedia('(max-height: 480px)').matches) return;
    writeStoredText(OFFERED_KEY, 'true');
    showNotice({ id: NOTICE_ID, text: p(OFFER), action: { label: 'Tutorial', run: start } });
  };
  return {
    isOpen,
    /** Whoever uses the map has found the way in, and the offer would cover what opens. */
    closeOffer,
    props: {
      ...props,
      interactive: props.interactive && !isOpen,
      onStartTutorial: start,
      onOpenMap(boardId?: string) {
        props.onOpenMap(boardId);
        if (boardId === undefined) offer();
      },
    } satisfies ScreenProps,
    dismiss(status: 'completed' | 'skipped') {
      writeStoredJson(ONBOARDING_STORAGE_KEY, { version: 2, status });
      setOpen(false);
      requestAnimationFrame(() => document.querySelector<HTMLElement>('.vx-mainmap')?.focus({ preventScroll: true }));
    },
  };
}
