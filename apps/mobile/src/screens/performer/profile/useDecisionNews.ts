import { useFocusEffect, useIsFocused } from "@react-navigation/native";
import { useCallback, useEffect, useState } from "react";
import { useIdentityDecisionSeenStore, useUnseenIdentityDecision } from "#/api/identity";

/** Whether the identity check was decided since the last visit. This marks the decision as seen. */
export function useDecisionNews(): boolean {
  const { unseen, marker } = useUnseenIdentityDecision();
  const { markSeen } = useIdentityDecisionSeenStore.getState();
  const isFocused = useIsFocused();
  const [isNews, setNews] = useState(false);
  useEffect(() => {
    if (!isFocused || !unseen || marker === null) return;
    setNews(true);
    markSeen(marker);
  }, [isFocused, unseen, marker, markSeen]);
  useFocusEffect(useCallback(() => () => setNews(false), []));
  return isNews;
}
