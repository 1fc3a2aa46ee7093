import { useLocale } from '../../shell/language/locale';
import { portText } from './port-texts';

/** Names the outputs of blocks as people read them. */
export function usePortName(): (port: string) => string {
  const { p } = useLocale();
  return (port) => {
    const text = portText(port);
    return text ? p(text) : port;
  };
}
