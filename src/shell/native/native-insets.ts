type Edges = [left: number, top: number, right: number, bottom: number];

/** Insets reported by the Android app, in device pixels. */
export type NativeInsets = [...Edges, cutouts: Edges[], gestureBottom?: number];

/** All values are whole CSS pixels. */
export interface CutoutInsets {
  left: number;
  top: number;
  right: number;
  bottom: number;
  /** Horizontal space beside the clock for cutouts in the top corners. */
  clockLeft: number;
  clockRight: number;
  /** Vertical offset of the clock when it doesn't fit beside the cutouts. */
  clockTop: number;
  gestureBottom?: number;
}

const WIDEST_CORNER = 80;
const GAP_BESIDE_CUTOUT = 4;

export function computeCutoutInsets(insets: NativeInsets, width: number, pixelRatio: number): CutoutInsets {
  const inPage = (value: number) => Math.max(0, Math.ceil(value / pixelRatio));
  const [rawLeft, rawTop, rawRight, rawBottom, cutouts, gestureBottom] = insets;
  const left = inPage(rawLeft);
  const top = inPage(rawTop);
  const right = inPage(rawRight);

  const corner = Math.min(WIDEST_CORNER, width / 3);
  let clockStart = left;
  let clockEnd = right;
  for (const [cutoutLeft, cutoutTop, cutoutRight, cutoutBottom] of cutouts) {
    const isInTopBand = cutoutBottom > 0 && cutoutTop < rawTop && cutoutRight > cutoutLeft;
    if (!isInTopBand) continue;
    if (inPage(cutoutLeft) < left + corner) {
      clockStart = Math.max(clockStart, inPage(cutoutRight) + GAP_BESIDE_CUTOUT);
    }
    if (inPage(cutoutRight) > width - right - corner) {
      clockEnd = Math.max(clockEnd, width - inPage(cutoutLeft) + GAP_BESIDE_CUTOUT);
    }
  }

  const hasRoom = width - clockStart - clockEnd >= corner;
  return {
    left,
    top,
    right,
    bottom: inPage(rawBottom),
    clockLeft: hasRoom ? clockStart - left : 0,
    clockRight: hasRoom ? clockEnd - right : 0,
    clockTop: hasRoom ? 0 : top,
    ...(gestureBottom !== undefined && { gestureBottom: inPage(gestureBottom) }),
  };
}

const STYLE_VARIABLES = {
  left: '--korvo-cutout-left',
  top: '--korvo-cutout-top',
  right: '--korvo-cutout-right',
  bottom: '--korvo-cutout-bottom',
  clockLeft: '--korvo-cutout-clock-left',
  clockRight: '--korvo-cutout-clock-right',
  clockTop: '--korvo-cutout-clock-top',
  gestureBottom: '--korvo-gesture-bottom',
} as const satisfies Record<keyof CutoutInsets, string>;

/** Keeps the CSS variables for the display's insets up to date. */
export function applyNativeInsets(): void {
  window.addEventListener('korvo-native-insets', (event) => {
    const report: unknown = (event as CustomEvent).detail;
    if (!isNativeInsets(report)) return;
    const insets = computeCutoutInsets(report, window.innerWidth, window.devicePixelRatio || 1);
    const { style } = document.documentElement;
    for (const [name, variable] of Object.entries(STYLE_VARIABLES)) {
      const value = insets[name as keyof CutoutInsets];
      // Without a variable, the styles use the platform's own inset.
      if (value === undefined) style.removeProperty(variable);
      else style.setProperty(variable, `${value}px`);
    }
  });
}

function isNativeInsets(value: unknown): value is NativeInsets {
  if (!Array.isArray(value)) return false;
  const [left, top, right, bottom, cutouts, gestureBottom = 0] = value;
  return (
    Array.isArray(cutouts) && [[left, top, right, bottom], ...cutouts].every(isEdges) && Number.isFinite(gestureBottom)
  );
}

const isEdges = (value: unknown): value is Edges =>
  Array.isArray(value) && value.length === 4 && value.every(Number.isFinite);
