import { useLocale } from '../../shell/locale';

/** A line being drawn. It shows only when the wait is long enough to be noticed; keep the old content above it. */
export function Loading() {
  const { t } = useLocale();
  return <div className="k-loading late" role="status" aria-label={t('loading')} />;
}
