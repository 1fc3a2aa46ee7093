import { useLocale } from '../../shell/language/locale';

/** An animated line. Appears only after a noticeable delay; keep the old content above it. */
export function Loading() {
  const { t } = useLocale();
  return <div className="k-loading late" role="status" aria-label={t('loading')} />;
}
