/*
 * Leads through the tutorial steps beside a drawing that stays the same element throughout. The
 * stage picks title and text and goes into data-stage for the styles, while data-animate says
 * whether they may move: the caller must allow it, the section must be on screen and the page must
 * not be hidden. Nothing here advances by itself; the stage changes only through the three
 * buttons.
 */
import { useEffect, useRef, useState } from 'react';
import { localizedText } from '../../base/languages';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { WALKTHROUGH_STEPS } from '../../content/tutorial/walkthrough-steps';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { usePageHidden } from '../surface/use-page-hidden';
import './walkthrough.css';

const AGAIN = localizedText('Von vorn', 'From the start', 'Du début', 'من البداية', 'Baştan', 'Desde el principio');

/** Explains step by step how an order works, by an example that one can look at. */
export function Walkthrough({ motion }: { motion: boolean }) {
  const { p, t } = useLocale();
  const place = useRef<HTMLElement>(null);
  const isSeen = useIsSeen(place);
  const [stage, setStage] = useState(0);
  const last = WALKTHROUGH_STEPS.length - 1;
  // The index stays in range because the back button is disabled at 0 and the next button at the
  // last step. The assertion also needs the list of steps to have at least one entry.
  const { title, body } = WALKTHROUGH_STEPS[stage]!;
  return (
    <section ref={place} className="vx-ruv-walkthrough" data-stage={stage} data-animate={motion && isSeen}>
      <p className="k-small">{p(SEARCH_PANEL_TEXTS.tutorialExample)}</p>
      <Example />
      <p className="k-small">
        {stage + 1} / {WALKTHROUGH_STEPS.length}
      </p>
      <h3 className="k-h">{p(title)}</h3>
      <p>{p(body)}</p>
      <footer data-vx-control>
        <IconButton name="return" label={t('back')} disabled={stage === 0} onClick={() => setStage(stage - 1)} />
        <IconButton name="reset" label={p(AGAIN)} onClick={() => setStage(0)} />
        <button
          type="button"
          className="vx-mm-action k-button main"
          disabled={stage === last}
          onClick={() => setStage(stage + 1)}
        >
          {p(SEARCH_PANEL_TEXTS.next)} <span data-turn>→</span>
        </button>
      </footer>
    </section>
  );
}

/** Whether somebody can see it: nothing moves for a hidden page. */
function useIsSeen(place: React.RefObject<HTMLElement | null>): boolean {
  // False until the observer first reports, so nothing animates before the section is known to be
  // in view.
  const [isOnScreen, setOnScreen] = useState(false);
  const isHidden = usePageHidden();
  useEffect(() => {
    // The threshold makes the observer report when a tenth of the section comes into view or
    // leaves it.
    const observer = new IntersectionObserver(([entry]) => setOnScreen(entry?.isIntersecting ?? false), {
      threshold: 0.1,
    });
    // The section is rendered unconditionally and effects run after mounting, so the ref is
    // already filled.
    observer.observe(place.current!);
    return () => observer.disconnect();
  }, [place]);
  // Both are needed: the observer judges the place within the viewport, and does not tell whether
  // the page itself is being shown.
  return isOnScreen && !isHidden;
}

/** The plant, its water and what belongs to each step; styles show them when their turn has come. */
function Example() {
  // All parts are in the drawing at every stage, and their class names are what the styles take
  // hold of, so renaming one here means renaming it there. The days stand at x = 60 + 36 * day,
  // from 96 for the first to 240 for the fifth. The drawing is hidden from screen readers; the
  // text beside it carries the explanation.
  return (
    <svg viewBox="0 0 320 240" aria-hidden="true" focusable="false">
      <rect className="boundary" x="96" y="40" width="196" height="186" rx="24" />
      <circle className="sun" cx="276" cy="34" r="15" />
      <path className="drop" d="M44 26C54 40 58 46 58 53A14 14 0 0 1 30 53C30 46 34 40 44 26Z" />
      <path className="water" d="M62 58C104 66 134 92 158 158" />
      <path className="feedback" d="M214 206C300 196 306 92 232 62C176 40 112 34 74 44M84 36L73 44L83 53" />
      <g className="plant">
        <path d="M190 168C190 142 186 118 192 88" />
        <path d="M190 132C168 134 152 122 148 102C170 100 186 112 190 132Z" />
        <path d="M191 112C212 112 228 98 230 78C208 78 192 92 191 112Z" />
      </g>
      <path className="pot" d="M160 168H220L213 210H167Z" />
      <path className="soil" d="M112 210H276" />
      <g className="days">
        {[1, 2, 3, 4, 5].map((day) => (
          <g key={day}>
            <circle cx={60 + 36 * day} cy="24" r="13" />
            <text x={60 + 36 * day} y="29">
              {day}
            </text>
          </g>
        ))}
      </g>
    </svg>
  );
}
