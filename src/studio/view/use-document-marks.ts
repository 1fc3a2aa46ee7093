import { useEffect } from 'react';
import { APP_VERSION } from '../../content/settings';
import { isPackagedApp } from '../../shell/files/assets';

/** Names the program in the title and the root element of the page, for host applications and style sheets. */
export function useDocumentMarks(): void {
  useEffect(() => {
    // The front page of the web site has a title of its own.
    if (location.pathname !== '/' || isPackagedApp()) document.title = `Korvo Ruv ${APP_VERSION.version}`;
    const { dataset } = document.documentElement;
    const former = dataset.program;
    dataset.program = 'plexa';
    return () => {
      if (former === undefined) delete dataset.program;
      else dataset.program = former;
    };
  }, []);
}
