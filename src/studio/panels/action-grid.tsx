import type { ComponentProps, ReactNode } from 'react';
import { CANVAS_MARKS } from '../../content/drawings/canvas-marks';
import { Drawing } from '../../ui/icons/drawing';

export const ActionGrid = ({ children }: { children: ReactNode }) => <div className="vx-action-grid">{children}</div>;

export const GridAction = (props: ComponentProps<'button'>) => <button type="button" {...props} />;

export const CanvasMark = ({ name }: { name: keyof typeof CANVAS_MARKS }) => (
  <Drawing className="k-motif" lines={CANVAS_MARKS[name]} />
);
