import { useFocusEffect } from "@react-navigation/native";
import { activeChat } from "./notificationBanner";

/** For a chat's screen: keeps its own messages off the banner while the user looks at it. */
export function useActiveChatScreen(taskId: string): void {
  useFocusEffect(() => {
    activeChat.set(taskId);
    return () => {
      // The next chat may have taken over already.
      if (activeChat.get() === taskId) activeChat.set(null);
    };
  });
}
