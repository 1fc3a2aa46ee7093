import { useEffect } from 'react';
import { startLateRules } from '../page-rules/late-page-rules';
import { NoticeRegion } from './notice-region';

/** For pages without the studio: their notices, and the rules for what people paste and drop there. */
export function PageNotices() {
  useEffect(() => {
    const life = new AbortController();
    startLateRules(life.signal);
    return () => life.abort();
  }, []);
  return <NoticeRegion />;
}
