/*
 * Lists links to two project pages in a fold, with names in the current language.
 */
import { SITE_ORIGIN } from '../../content/settings';
import { MATERIAL_SUPPLY_LABELS as LABELS } from '../../content/workshop/material-supply-labels';
import { useLocale } from '../../shell/language/locale';
import { SafeLink } from '../../ui/links/safe-link';
import { Fold } from '../../ui/pieces/fold';

/**
 * Paths start with a slash because they are appended directly to the site's origin. They also
 * serve as React keys, so each may appear only once.
 */
const PROJECTS = [
  ['/projekte/rimo-vista', LABELS.rimo],
  ['/projekte/nelu', LABELS.nelu],
] as const;

/** The maker's projects that deal with material and supply. */
export function ProjectLinks() {
  const { p } = useLocale();
  return (
    <Fold className="vx-material-projects" title={p(LABELS.projects)}>
      {PROJECTS.map(([path, name]) => (
        <p key={path}>
          <SafeLink href={SITE_ORIGIN + path}>
            {p(name)} <span data-turn>↗</span>
          </SafeLink>
        </p>
      ))}
    </Fold>
  );
}
