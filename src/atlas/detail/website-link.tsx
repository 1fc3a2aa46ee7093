import type { Ref } from 'react';
import { Icon } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/links/safe-link';
import { useAppLink } from '../../ui/links/use-app-link';

interface WebsiteLinkProps {
  ref: Ref<HTMLAnchorElement>;
  /** The hit from which the page unfolds in the Android app. */
  id: string;
  url: string;
}

/** Leads to the web page of a hit. */
export function WebsiteLink({ ref, id, url }: WebsiteLinkProps) {
  const { hasFailed, onClick } = useAppLink(url, id);
  return (
    <>
      {hasFailed && (
        <p className="k-trouble" role="alert">
          Could not open the website.
        </p>
      )}
      <SafeLink ref={ref} className="k-tool" href={url} lang="en" aria-label="Open website" onClick={onClick}>
        <Icon name="open" />
      </SafeLink>
    </>
  );
}
