import type { CSSProperties } from 'react';
import { clamp } from '../../base/clamp';

export function Progress({ label, done, total = 1 }: { label: string; done: number; total?: number }) {
  const share = total > 0 ? clamp(done / total) : 0;
  return (
    <div
      className="k-progress"
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={total}
      aria-valuenow={done}
      style={{ '--done': share } as CSSProperties}
    >
      <i />
    </div>
  );
}
