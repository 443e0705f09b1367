import { useFocusEffect } from "@react-navigation/native";
import { activeChat } from "./notificationBanner";

/** For the screen of a chat: shows no banners for its messages while the user looks at it. */
export function useActiveChatScreen(chatId: string): void {
  useFocusEffect(() => {
    activeChat.set(chatId);
    return () => {
      // Another chat's screen may have set its own id already.
      if (activeChat.get() === chatId) activeChat.set(null);
    };
  });
}
