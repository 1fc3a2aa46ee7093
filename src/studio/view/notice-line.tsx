import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { studioLabel } from '../../content/texts/studio-labels';
import { useLocale } from '../../shell/language/locale';
import { NoticeRegion } from '../../ui/notices/notice-region';
import type { Autosave } from '../core/saving/autosave';
import type { StudioStore } from '../core/store';

/** Waits shorter than this, in milliseconds, aren't shown. */
const PATIENCE = 300;

interface NoticeLineProps {
  store: StudioStore;
  /** Tries to save again what couldn't be saved. */
  onSave: Autosave['saveNow'];
}

/** The notices of the studio, which also says what it waits for and what isn't saved. */
export function NoticeLine({ store, onSave }: NoticeLineProps) {
  const { locale, t } = useLocale();
  const isUnsaved = useStore(store, ({ saveState }) => saveState === 'unsaved');
  const isLong = useLong(useStore(store, ({ tasks }) => tasks > 0));
  const unsaved = {
    text: studioLabel('unsaved', locale),
    action: { label: studioLabel('retry', locale), run: () => void onSave() },
  };
  return (
    <NoticeRegion urgent={isLong ? { text: t('loading') } : undefined} standing={isUnsaved ? unsaved : undefined} />
  );
}

function useLong(busy: boolean): boolean {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!busy) return;
    const timer = setTimeout(() => setLong(true), PATIENCE);
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [busy]);
  return isLong;
}
