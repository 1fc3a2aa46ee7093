import { lawSectionUrl } from '../../content/settings';

interface CivilCodeLinkProps {
  section: number;
  /** "Absatz" */
  paragraph?: number;
}

/** A norm of the German civil code, where it can be read. */
export function CivilCodeLink({ section, paragraph }: CivilCodeLinkProps) {
  return (
    <a href={lawSectionUrl('bgb', section)} target="_blank" rel="noopener noreferrer">
      <bdi>{`§ ${section}${paragraph === undefined ? '' : ` Abs. ${paragraph}`} BGB`}</bdi>
    </a>
  );
}
