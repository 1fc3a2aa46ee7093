/*
 * Opens the sample project in a studio and hands the resulting view properties to its children
 * through SampleContext. On mount the stored project is loaded, or a new one built, and put into
 * the store; autosave starts only afterwards, and then the children appear. The same document can
 * be replaced later, by the button or when the stored one lacks an element.
 */
import { type ReactNode, useDeferredValue, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { studioLabel } from '../../content/texts/studio-labels';
import { useLocale } from '../../shell/language/locale';
import { loadProject } from '../../shell/projects';
import { createStudio, type Studio } from '../../studio/core/studio';
import { mapActions } from '../../studio/view/map-actions';
import { NoticeLine } from '../../studio/view/notice-line';
import { useStudioKeys } from '../../studio/view/use-studio-keys';
import { useTilesProps } from '../../studio/view/use-tiles-props';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { useSample } from '../specimen';
import { isSampleProject, SAMPLE_ID, sampleProject } from './sample-project';
import { SampleContext, useSampleStudio } from './use-sample-studio';

/** Renders its pieces when the sample project is loaded. It is stored on the device like any other. */
export function SampleStudioProvider({ children }: { children: ReactNode }) {
  // Stays undefined until the project is open, and nothing is rendered until then.
  const [studio, setStudio] = useState<Studio>();
  useEffect(() => {
    let stop: (() => void) | undefined;
    // Opening is asynchronous, so the component may be gone before it ends. In that case autosave
    // must not start, because the cleanup has already run and nobody would stop it.
    let isOpen = true;
    openSample().then((opened) => {
      if (!isOpen) return;
      stop = opened.autosave.start(document.body);
      setStudio(opened);
    });
    return () => {
      isOpen = false;
      stop?.();
    };
  }, []);
  return studio && <Sample studio={studio}>{children}</Sample>;
}

async function openSample(): Promise<Studio> {
  const studio = createStudio();
  // A failed load counts as nothing stored, so the page falls back to a newly built sample.
  const stored = await loadProject(SAMPLE_ID).catch(() => null);
  const root = stored ?? (await sampleProject());
  studio.autosave.expect(root, true);
  studio.store.setRoot(root);
  studio.store.setState({ phase: 'ready' });
  // Stored by an older version of this page.
  if (!isSampleProject(root)) await startAnew(studio);
  return studio;
}

/**
 * The new sample is awaited before changeDocument runs, so the current document stays in place
 * until then.
 */
const startAnew = async ({ store }: Studio) => store.changeDocument(await sampleProject());

/**
 * Kept outside the component so that the object and its handlers stay the same between renders.
 */
const PAGE = {
  motion: true,
  onMotion: () => {},
  onWorlds: () => {},
  onImport: () => {},
  homeEntry: false,
  onInitialElementOpened: () => {},
};

function Sample({ studio, children }: { studio: Studio; children: ReactNode }) {
  const sampleText = useSample();
  const { locale } = useLocale();
  const saveState = useStore(studio.store, (state) => state.saveState);
  useStudioKeys(studio);
  // Where both sources define a property, the one from mapActions wins.
  const props: TilesViewProps = { ...useTilesProps(studio, PAGE), ...mapActions(studio) };
  return (
    <SampleContext value={props}>
      {children}
      <section id="sample">
        <span className="k-save" data-state={saveState}>
          {studioLabel(saveState, locale)}
        </span>
        <button type="button" className="k-button quiet" onClick={() => void startAnew(studio)}>
          {sampleText('Beispiel von vorn beginnen', 'ابدأ المثال من جديد')}
        </button>
      </section>
      <NoticeLine store={studio.store} onSave={studio.autosave.saveNow} />
    </SampleContext>
  );
}

/** Defers re-rendering its content, so that a slider stays smooth. */
export function Calmly({ children }: { children: ReactNode }) {
  // Reads the surrounding context and provides it again one step later, so it has to stand inside
  // a SampleContext. Components outside it still get the newest value at once.
  return <SampleContext value={useDeferredValue(useSampleStudio())}>{children}</SampleContext>;
}
