import { type CSSProperties, type ReactNode, useCallback, useEffect, useRef, useSyncExternalStore } from 'react';
import { DARK_INK, luminance, readableTextColor } from '../../base/colours';
import { directionOf } from '../../base/languages';
import { useLocale } from '../../shell/language/locale';
import { currentFlight, subscribeFlight } from '../../ui/motion/zoom-flight';
import { currentCategory, isOnHomePages, isPaired } from '../camera/current-view';
import { appearanceOf, gridOf, hasOwnLook } from '../camera/map-metrics';
import { dockedPage, pageBackground, pageInk } from '../camera/map-pages';
import { openItem } from '../items/find-item';
import { isLineFull, lineProgress } from '../line/line-metrics';
import { openPublicCategory, shownPublicCategory } from '../operations/places/catalogue';
import { useMap, useMapState } from '../state/map-context';
import type { MapHost } from '../state/map-host';
import type { MapState } from '../state/map-state';
import { pathTitle } from './map-titles';
import { useMotionAllowed } from './use-motion-allowed';
import { centreTile } from './visible-tiles';

/** What the map shows, for styles, for gestures and for whoever looks at the page from outside. */
function attributesOf(state: MapState, host: MapHost): Readonly<Record<`data-${string}`, unknown>> {
  const { level, folderPath, openItemId, lineSize } = state;
  const isHome = isOnHomePages(state, host);
  const isOpen = openItem(state, host) !== undefined;
  const { columns, rows } = gridOf(state, host);
  const paired = isPaired(state, host);
  return {
    'data-paired-root': paired || undefined,
    'data-public-catalogue': (!isOpen && openPublicCategory(state, host) !== undefined) || undefined,
    // An attribute instead of :has(), which would make the browser look at the whole map after each new element.
    'data-covered': state.projectSlug !== null || shownPublicCategory(state, host) !== undefined || undefined,
    'data-category-id': host.practice ? currentCategory(state, host).id : undefined,
    'data-plane': level === 0 ? 'order' : 'elements',
    'data-theme': host.board.mainmap?.theme ?? 'black',
    'data-tone': luminance(pageInk(state, host)) > luminance(pageBackground(state, host)) ? 'dark' : 'light',
    'data-line-full': isLineFull(state, host),
    'data-reel': isOpen,
    'data-system-path': folderPath.join('/'),
    'data-mainmap-kind': folderPath.length > 0 || (level === 0 && host.trail.length > 1) ? 'nested' : 'main',
    'data-practice': host.practice || undefined,
    'data-docked-order': dockedPage(state, host).id,
    'data-mainmap': level === 0 ? 'inner' : 'elements',
    'data-korvo-level': isHome ? 'home' : level === 0 ? 'order' : 'elements',
    'data-home-page': state.homePage,
    'data-tool-panel': state.toolPanel ?? undefined,
    'data-frame-renaming': state.frameRename !== null,
    'data-design-picking': state.designPicking,
    'data-search-collapsed': state.searchCollapsed,
    'data-search-home': isHome,
    'data-facet': { '-1': 'reminders', 0: 'center', 1: 'plans' }[state.facet],
    'data-function': openItemId ?? undefined,
    'data-line-size': Math.round(lineSize),
    'data-line-progress': lineProgress(state, host).toFixed(3),
    'data-time-open': state.timeOpen,
    'data-map-zoom': state.zoom.toFixed(3),
    'data-placement-guide': state.liftedId !== null,
    'data-grid-columns': columns,
    'data-grid-rows': rows,
    'data-center': centreTile(state, host)?.id,
  };
}

/** The look that the person gave the plane, for the pieces on it. */
function coloursOf(state: MapState, host: MapHost): CSSProperties {
  const { tileFill, foreground, accent, radius, tileOpacity } = appearanceOf(state, host);
  const ink = pageInk(state, host);
  return {
    '--mm-bg': pageBackground(state, host),
    '--mm-fg': ink,
    '--mm-text': ink,
    '--mm-ink': ink,
    '--mm-muted': `${ink}bb`,
    '--mm-panel': `${tileFill}ee`,
    '--mm-line': `${foreground}22`,
    '--mm-accent': accent,
    // Panels have the colour of the tiles if the page's text is readable on it.
    '--mm-sheet': readableTextColor(tileFill, ink) === ink ? tileFill : undefined,
    '--mm-tile': tileFill,
    '--mm-tile-ink': readableTextColor(tileFill, DARK_INK),
    '--mm-tile-face': hasOwnLook(state, host)
      ? `color-mix(in srgb, ${tileFill} ${tileOpacity * 100}%, transparent)`
      : tileFill,
    '--vx-design-radius': `${radius}px`,
    '--vx-tile-opacity': tileOpacity,
  } as CSSProperties;
}

/** The element around the whole map. It is drawn again with every change, its children only with their own. */
export function MapRoot({ children }: { children: ReactNode }) {
  const map = useMap();
  const { locale } = useLocale();
  const state = useMapState((now) => now);
  const host = map.host();
  const motion = useMotionAllowed();
  const flight = useSyncExternalStore(subscribeFlight, currentFlight);
  const register = useCallback(
    (root: HTMLDivElement | null) => {
      map.elements.root = root;
    },
    [map],
  );
  /** The element that was focused last, in the map or in the dialog around it. */
  const focused = useRef<Element>(null);
  // Pressed controls often disappear; then the map gets the focus. Dialogs return the focus themselves.
  useEffect(() => {
    const last = focused.current;
    if (document.activeElement !== document.body || last?.isConnected || last?.matches('dialog')) return;
    map.elements.root?.focus({ preventScroll: true });
  });
  return (
    <div
      ref={register}
      className="k k-place vx-mainmap"
      role="application"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: arrow keys turn the pages of the map
      tabIndex={0}
      dir={directionOf(locale)}
      aria-label={pathTitle(state, host)}
      inert={host.busy || !host.interactive}
      style={coloursOf(state, host)}
      onFocus={({ target }) => {
        focused.current = target.closest('dialog') ?? target;
      }}
      data-motion={motion}
      data-flight={flight?.direction}
      {...attributesOf(state, host)}
    >
      {children}
    </div>
  );
}
