import { useFocusEffect } from "@react-navigation/native";
import { activeChat } from "./notificationBanner";

/**
 * For the chat of a task or of a support ticket: keeps its own news off the banner while the user
 * looks at it.
 */
export function useActiveChatScreen(chatId: string): void {
  useFocusEffect(() => {
    activeChat.set(chatId);
    return () => {
      // The next chat may have taken over already.
      if (activeChat.get() === chatId) activeChat.set(null);
    };
  });
}
